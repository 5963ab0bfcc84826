#include "framework/sound/WvTrack.h"

#include "framework/time/QxTime.h"

WvTrack::WvTrack(Object& host) : sources_{&host.Add<AudioSource>(), &host.Add<AudioSource>()} {}

void WvTrack::SetVolume(float volume) {
  for (AudioSource* source : sources_) source->SetVolume(volume);
}

void WvTrack::SetPan(float pan) {
  for (AudioSource* source : sources_) source->SetPan(pan);
}

void WvTrack::SetClip(Sound clip, bool loop) {
  current_ = 1 - current_;
  AudioSource& source = CurrentAudioSource();
  source.Stop();
  source.loop = loop;
  source.clip = clip;
}

void WvTrack::SetAndPlayClip(Sound clip, bool loop, float delay) {
  SetClip(clip, loop);
  delay == 0 ? Play() : CurrentAudioSource().PlayDelayed(delay);
}

void WvTrack::StopAll() {
  for (AudioSource* source : sources_) source->Stop();
}

void WvTrack::SetVolumeTarget(float volumeTarget, float timeToChange, Qx::VoidDelegate onChangeComplete) {
  volumeTarget_ = volumeTarget;
  onChangeComplete_ = std::move(onChangeComplete);
  if (timeToChange == 0) {
    QxTime::Remove(QX_METHOD(ChangeVolume));
    QxTime::Remove(QX_METHOD(EndChange));
    return SetVolume(volumeTarget);
  }
  volumeChangePerSecond_ = (volumeTarget - Volume()) / timeToChange;
  QxTime::Add(TimeSpaceType::System, QX_METHOD(ChangeVolume), 0, 0);
  QxTime::Add(TimeSpaceType::System, QX_METHOD(EndChange), timeToChange, 1);
}

void WvTrack::FadeIn(float time, float startVolume) {
  SetVolume(startVolume);
  SetVolumeTarget(1, time);
}

void WvTrack::ChangeVolume() { SetVolume(Volume() + volumeChangePerSecond_ * Time::Delta()); }

void WvTrack::EndChange() {
  QxTime::Remove(QX_METHOD(ChangeVolume));
  SetVolume(volumeTarget_);
  std::exchange(onChangeComplete_, {})();
}

# Scores and effect recipes become OGG files in <build>/content/sound.
file(GLOB_RECURSE sound_sources CONFIGURE_DEPENDS assets/sound/* tools/sound/*)
set(sound_folder ${PROJECT_BINARY_DIR}/content/sound)
add_custom_command(OUTPUT ${sound_folder}/levels.txt
  COMMAND node ${PROJECT_SOURCE_DIR}/tools/sound/build.mjs ${PROJECT_SOURCE_DIR}/assets/sound ${sound_folder}
  DEPENDS ${sound_sources}
  COMMENT "Making music and sounds")
add_custom_target(sounds DEPENDS ${sound_folder}/levels.txt)
add_dependencies(content sounds)

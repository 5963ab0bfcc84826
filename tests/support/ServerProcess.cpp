/*
 * Runs the server as a child process and takes its first line of output as the sign that it is up.
 * The constructor returns only after that line, so a test can connect at once.
 */
#include "support/ServerProcess.h"

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "engine/core/Engine.h"

ServerProcess::ServerProcess(const std::filesystem::path& file, int port) : port_(port) {
  const std::string program = Engine::Options().contentFolder.parent_path() / "keepward-cloud", portText = std::to_string(port);
  int output[2];
  if (pipe(output) != 0 || (id_ = fork()) < 0) throw std::runtime_error("no process can be started");
  if (id_ == 0) {
    // If the test dies without running the destructor, the system kills the server too.
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    dup2(output[1], STDOUT_FILENO);
    execl(program.c_str(), program.c_str(), "--cloud", file.c_str(), "--port", portText.c_str(), nullptr);
    // Reached only if the program could not be run. The parent then reads an empty line and
    // throws.
    _exit(1);
  }
  // While the parent held this end open, the read below would never see the end of the output of a
  // child that died.
  close(output[1]);
  std::string line;
  for (char c = 0; read(output[0], &c, 1) == 1 && c != '\n';) line += c;
  close(output[0]);
  if (!line.starts_with("Serving")) {
    kill(id_, SIGKILL);
    waitpid(id_, nullptr, 0);
    throw std::runtime_error("the server did not start");
  }
}

ServerProcess::~ServerProcess() {
  kill(id_, SIGKILL);
  // Collects the dead child, which would otherwise stay as a zombie.
  waitpid(id_, nullptr, 0);
}

// Which requests belong to a house of the city. Whatever its feature answers, nobody gets in below its level.
#pragma once

namespace localserver {

/// From which level this may be asked; 0 for what is always open.
int openLevelOf(int dest, int cmd);

}  // namespace localserver

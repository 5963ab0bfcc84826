# Read while a package is made. Of two with the same version the later one counts as newer, or apt would leave the first in place.
string(TIMESTAMP CPACK_DEBIAN_PACKAGE_RELEASE %Y%m%d%H%M UTC)

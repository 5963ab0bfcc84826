# With -DCMAKE_UNITY_BUILD=ON up to eight files of a folder are compiled as one, which halves the time of a whole build. So names in
# anonymous namespaces differ within a folder.
set(largest_lump 8)

function(compile_by_folder target)
  set_target_properties(${target} PROPERTIES UNITY_BUILD_MODE GROUP)
  get_target_property(sources ${target} SOURCES)
  foreach(source IN LISTS sources)
    cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${PROJECT_SOURCE_DIR})
    cmake_path(GET source PARENT_PATH folder)
    string(MAKE_C_IDENTIFIER ${folder} folder)
    math(EXPR ${folder}_files "${${folder}_files} + 1")
    math(EXPR lump "(${${folder}_files} - 1) / ${largest_lump}")
    set_property(SOURCE ${source} PROPERTY UNITY_GROUP ${folder}_${lump})
  endforeach()
endfunction()

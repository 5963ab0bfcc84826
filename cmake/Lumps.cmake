# With CMAKE_UNITY_BUILD up to eight files of a folder are compiled as one, which halves the time of a whole build. So names in
# anonymous namespaces differ within a folder.
set(largest_lump 8)

if(CMAKE_UNITY_BUILD)
  # g++ takes what stands in a lumped file for a header's.
  add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>)
endif()

function(compile_by_folder target)
  set_target_properties(${target} PROPERTIES UNITY_BUILD_MODE GROUP)
  get_target_property(sources ${target} SOURCES)
  foreach(source IN LISTS sources)
    cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${PROJECT_SOURCE_DIR} OUTPUT_VARIABLE folder)
    cmake_path(GET folder PARENT_PATH folder)
    string(MAKE_C_IDENTIFIER ${folder} folder)
    math(EXPR ${folder}_files "${${folder}_files} + 1")
    math(EXPR lump "(${${folder}_files} - 1) / ${largest_lump}")
    set_property(SOURCE ${source} PROPERTY UNITY_GROUP ${folder}_${lump})
  endforeach()
endfunction()

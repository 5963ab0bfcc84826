# A folder's files are compiled as one, which halves the time of a whole build. So names in anonymous namespaces differ within a folder.
option(COMPILE_BY_FOLDER "Compile the files of each folder together" OFF)

if(COMPILE_BY_FOLDER)
  # g++ takes what stands in a joined file for a header's.
  add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>)
endif()

# Call it when the properties of the target's sources are set: one with definitions of its own is compiled by itself. CMake's own unity
# build would name the parts by absolute paths, by which no other checkout finds them in the compiler's cache; these stand below `root`,
# where the target looks for its headers.
function(compile_by_folder target root)
  if(NOT COMPILE_BY_FOLDER)
    return()
  endif()
  get_target_property(sources ${target} SOURCES)
  set(folders)
  foreach(source IN LISTS sources)
    get_source_file_property(definitions ${source} COMPILE_DEFINITIONS)
    get_source_file_property(is_alone ${source} SKIP_UNITY_BUILD_INCLUSION)
    cmake_path(ABSOLUTE_PATH source)
    cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${root} OUTPUT_VARIABLE part)
    cmake_path(GET part PARENT_PATH folder)
    if(definitions OR is_alone OR NOT folder)
      continue()
    endif()
    string(MAKE_C_IDENTIFIER "${folder}" folder)
    list(APPEND folders ${folder})
    string(APPEND ${folder}_parts "#include \"${part}\"\n")
    set_property(SOURCE ${source} PROPERTY HEADER_FILE_ONLY ON)
  endforeach()
  list(REMOVE_DUPLICATES folders)
  foreach(folder IN LISTS folders)
    set(joined ${PROJECT_BINARY_DIR}/joined/${target}/${folder}.cpp)
    file(CONFIGURE OUTPUT ${joined} CONTENT "${${folder}_parts}")
    target_sources(${target} PRIVATE ${joined})
  endforeach()
endfunction()

# Pictures, figures, fonts and sounds are made from their sources in assets/ into <build>/content.
add_custom_target(content ALL)

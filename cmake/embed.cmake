# Turns the text file FROM into the header TO, which holds it as one string literal.
file(READ ${FROM} text)
file(WRITE ${TO} "R\"EMBEDDED(${text})EMBEDDED\"\n")

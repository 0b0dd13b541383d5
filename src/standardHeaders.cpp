// Only the headers count, which are listed where this is built.

CREATE TABLE accounts (
    id         INTEGER PRIMARY KEY,
    founder    INTEGER NOT NULL UNIQUE REFERENCES players,
    code_hash  BLOB    NOT NULL UNIQUE,
    saved_game BLOB
) STRICT;

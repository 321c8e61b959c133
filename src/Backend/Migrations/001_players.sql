-- All times are seconds since 1970.
CREATE TABLE migrations (number INTEGER PRIMARY KEY) STRICT;

CREATE TABLE world (
    id    INTEGER PRIMARY KEY CHECK (id = 1),
    seed  INTEGER NOT NULL,
    birth INTEGER NOT NULL
) STRICT;

CREATE TABLE players (
    id             INTEGER PRIMARY KEY,
    user_id        TEXT    NOT NULL UNIQUE,
    secret_hash    BLOB    NOT NULL,
    banned         INTEGER NOT NULL DEFAULT 0,
    last_seen      INTEGER NOT NULL,
    name           TEXT    NOT NULL DEFAULT '',
    avatar         TEXT    NOT NULL DEFAULT 'Generic Armor 1',
    language       TEXT    NOT NULL DEFAULT 'EN',
    cups           INTEGER NOT NULL DEFAULT 0,
    credits        INTEGER NOT NULL DEFAULT 0,
    stage          INTEGER NOT NULL DEFAULT 1,
    level          INTEGER NOT NULL DEFAULT 1,
    max_level      INTEGER NOT NULL DEFAULT 1,
    vip_points     INTEGER NOT NULL DEFAULT 0,
    alpha_tier     INTEGER NOT NULL DEFAULT 0,
    vip_extra_kill INTEGER NOT NULL DEFAULT 0,
    guild_bonuses  TEXT    NOT NULL DEFAULT '{}'
) STRICT;

CREATE TABLE tokens (
    id     INTEGER PRIMARY KEY,
    hash   BLOB    NOT NULL UNIQUE,
    player INTEGER NOT NULL REFERENCES players
) STRICT;
CREATE INDEX tokens_of_player ON tokens (player);

-- Games hold on to the ids of guilds, members, applications and gifts, so none of them is ever used twice.
CREATE TABLE guilds (
    id                INTEGER PRIMARY KEY AUTOINCREMENT,
    name              TEXT    NOT NULL UNIQUE,
    description       TEXT    NOT NULL DEFAULT '',
    -- In place of the description, for a guild of hunters: a key of the game's texts.
    description_key   TEXT,
    banner            TEXT    NOT NULL,
    shield            TEXT    NOT NULL,
    is_private        INTEGER NOT NULL,
    level_requirement INTEGER NOT NULL,
    language          TEXT    NOT NULL,
    founded_at        INTEGER NOT NULL,
    -- When the next hunter knocks. Only a guild that a player has founded has it.
    next_arrival_at   INTEGER,
    -- When a hunter next gives a gift. It is set when a player comes.
    next_gift_at      INTEGER
) STRICT;

CREATE TABLE members (
    id          INTEGER PRIMARY KEY AUTOINCREMENT,
    guild       INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE,
    player      INTEGER UNIQUE REFERENCES players,
    hunter      INTEGER UNIQUE,
    role        INTEGER NOT NULL,
    joined_at   INTEGER NOT NULL,
    -- Gifts up to this id were given before he came.
    gifts_after INTEGER NOT NULL DEFAULT 0,
    CHECK ((player IS NULL) <> (hunter IS NULL))
) STRICT;
CREATE INDEX members_of_guild ON members (guild, player);

CREATE TABLE applications (
    id     INTEGER PRIMARY KEY AUTOINCREMENT,
    guild  INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE,
    player INTEGER REFERENCES players,
    hunter INTEGER UNIQUE,
    at     INTEGER NOT NULL,
    UNIQUE (player, guild),
    CHECK ((player IS NULL) <> (hunter IS NULL))
) STRICT;
CREATE INDEX applications_to_guild ON applications (guild);

-- The two have the same columns.
CREATE VIEW roster AS
SELECT m.id AS member_id, m.guild, m.hunter, m.role, m.joined_at, p.* FROM members m LEFT JOIN players p ON p.id = m.player;

CREATE VIEW applicants AS
SELECT a.id AS member_id, a.guild, a.hunter, 1 AS role, a.at AS joined_at, p.* FROM applications a LEFT JOIN players p ON p.id = a.player;

CREATE TABLE guild_joins (
    id     INTEGER PRIMARY KEY,
    player INTEGER NOT NULL REFERENCES players,
    guild  INTEGER NOT NULL,
    at     INTEGER NOT NULL
) STRICT;
CREATE INDEX joins_of_player ON guild_joins (player);

-- A gift is also the receipt of its giver, so it outlives its guild.
CREATE TABLE gifts (
    id           INTEGER PRIMARY KEY AUTOINCREMENT,
    guild        INTEGER NOT NULL,
    player       INTEGER REFERENCES players,
    sender       TEXT    NOT NULL,
    type         INTEGER NOT NULL,
    is_bundle    INTEGER NOT NULL,
    price        REAL    NOT NULL,
    given_at     INTEGER NOT NULL,
    is_announced INTEGER NOT NULL DEFAULT 0
) STRICT;
CREATE INDEX gifts_of_guild ON gifts (guild, given_at);
CREATE INDEX gifts_of_player ON gifts (player);

CREATE TABLE gift_claims (
    gift   INTEGER NOT NULL REFERENCES gifts,
    player INTEGER NOT NULL REFERENCES players,
    PRIMARY KEY (gift, player)
) STRICT, WITHOUT ROWID;

CREATE TABLE chat (
    id       INTEGER PRIMARY KEY,
    guild    INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE,
    -- Its place in the guild's chat; null until it is due and somebody reads.
    number   INTEGER,
    at       INTEGER NOT NULL,
    -- A JSON object, as the game reads it, but for its time.
    node     TEXT    NOT NULL,
    -- Of a line that a hunter says.
    text_key TEXT
) STRICT;
CREATE UNIQUE INDEX chat_of_guild ON chat (guild, number);

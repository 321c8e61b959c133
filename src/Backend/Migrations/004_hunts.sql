-- A guild's newest hunt is the one that runs or is awaited; all others have ended.
CREATE TABLE hunts (
    id             INTEGER PRIMARY KEY AUTOINCREMENT,
    guild          INTEGER NOT NULL REFERENCES guilds ON DELETE CASCADE,
    -- Within its guild, from 0. It decides the kind of bonus.
    number         INTEGER NOT NULL,
    tier           INTEGER NOT NULL,
    cups_from      INTEGER NOT NULL,
    rest_from      INTEGER NOT NULL,
    -- These four are set when it begins. The hunters have so many turns at the boss.
    started_at     INTEGER,
    lives          INTEGER NOT NULL DEFAULT 0,
    lives_left     INTEGER NOT NULL DEFAULT 0,
    turns          INTEGER NOT NULL DEFAULT 0,
    turns_taken    INTEGER NOT NULL DEFAULT 0,
    -- These three when it ends. A lost hunt has no bonus and no shards.
    ended_at       INTEGER,
    bonus          REAL    NOT NULL DEFAULT 0,
    shards_a_share INTEGER NOT NULL DEFAULT 0,
    UNIQUE (guild, number)
) STRICT;

CREATE TABLE kills (
    id      INTEGER PRIMARY KEY,
    hunt    INTEGER NOT NULL REFERENCES hunts ON DELETE CASCADE,
    -- A player's or a hunter's.
    user_id TEXT    NOT NULL,
    at      INTEGER NOT NULL
) STRICT;
CREATE INDEX kills_of_hunt ON kills (hunt);

-- By player and not by member, so that leaving and coming back ends no wait.
CREATE TABLE fight_timers (
    hunt          INTEGER NOT NULL REFERENCES hunts ON DELETE CASCADE,
    player        INTEGER NOT NULL REFERENCES players,
    next_fight_at INTEGER NOT NULL,
    fights_bought INTEGER NOT NULL,
    ads_watched   INTEGER NOT NULL,
    -- The fight that is due is not the free one.
    is_extra      INTEGER NOT NULL,
    PRIMARY KEY (hunt, player)
) STRICT, WITHOUT ROWID;

-- Until the game says that it has them. They outlive the guild.
CREATE TABLE hunt_rewards (
    id     INTEGER PRIMARY KEY AUTOINCREMENT,
    player INTEGER NOT NULL REFERENCES players,
    tier   INTEGER NOT NULL,
    shards INTEGER NOT NULL
) STRICT;
CREATE INDEX hunt_rewards_of_player ON hunt_rewards (player);

-- What players have lately won in the arena.
CREATE TABLE cups (
    id     INTEGER PRIMARY KEY,
    player INTEGER NOT NULL REFERENCES players,
    at     INTEGER NOT NULL,
    cups   INTEGER NOT NULL
) STRICT;
CREATE INDEX cups_of_player ON cups (player, at);

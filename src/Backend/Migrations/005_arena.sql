-- Times of the arena and its events are seconds on their own clock, which starts at the world's birth and never runs back.
CREATE TABLE arena_clock (
    id     INTEGER PRIMARY KEY CHECK (id = 1),
    latest INTEGER NOT NULL,
    shift  INTEGER NOT NULL
) STRICT;

INSERT INTO arena_clock VALUES (1, 0, 0);

-- The computer's rivals have no rows: their scores follow from the bucket's id and best_rival.
CREATE TABLE buckets (
    id         INTEGER PRIMARY KEY,
    round      INTEGER NOT NULL,
    best_rival INTEGER NOT NULL,
    settled    INTEGER NOT NULL DEFAULT 0
) STRICT;

CREATE INDEX open_buckets ON buckets (round) WHERE NOT settled;

CREATE TABLE entries (
    player    INTEGER NOT NULL REFERENCES players,
    round     INTEGER NOT NULL,
    bucket    INTEGER NOT NULL REFERENCES buckets,
    joined_at INTEGER NOT NULL,
    name      TEXT    NOT NULL,
    score     INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (player, round)
) STRICT, WITHOUT ROWID;

CREATE INDEX entries_of_bucket ON entries (bucket);

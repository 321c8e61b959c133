CREATE INDEX events_of_player ON event_scores (player, event);

-- Old scores that were removed still count against those who have not fetched their prize yet.
CREATE TABLE forgotten_scores (
    event   INTEGER NOT NULL,
    score   INTEGER NOT NULL,
    players INTEGER NOT NULL,
    PRIMARY KEY (event, score)
) STRICT, WITHOUT ROWID;

-- Events have no rows: number and dates follow from the arena's clock.
CREATE TABLE event_scores (
    event  INTEGER NOT NULL,
    player INTEGER NOT NULL REFERENCES players,
    name   TEXT    NOT NULL,
    score  INTEGER NOT NULL,
    PRIMARY KEY (event, player)
) STRICT, WITHOUT ROWID;

CREATE INDEX event_ranking ON event_scores (event, score DESC, player);

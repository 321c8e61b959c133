-- The receipt of a founder, so it outlives its guild.
CREATE TABLE foundings (
    guild  INTEGER PRIMARY KEY,
    player INTEGER NOT NULL REFERENCES players
) STRICT;

CREATE INDEX foundings_of_player ON foundings (player);
CREATE INDEX claims_of_player ON gift_claims (player, gift);

-- The ids that his games gave to their purchases, each after a space. Two computers may play for one player, and each pays for its own.
ALTER TABLE fight_timers ADD COLUMN purchases TEXT NOT NULL DEFAULT '';

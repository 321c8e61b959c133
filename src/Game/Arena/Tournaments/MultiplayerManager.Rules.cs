namespace Vorniks;

// The rules under which a tournament is fought, and how strong its monsters are.
partial class MultiplayerManager
{
    public const string FallbackModel = "bio_arena";
    const int MostRules = 3;
    const double ReferenceTapsPerSecond = 7, FirstBossSeconds = .5;

    static readonly ElementIds ElementRules = new("_items");

    public readonly Dictionary<string, TournamentModel> tournamentModels = [];
    readonly Dictionary<int, string> tournamentIndexToModelMapping = [];
    readonly Dictionary<string, string> arenaRulesDescriptionFull = [];

    static double ReferenceLife => Game.GetReferenceArenaLife(includeSkillPoints: false);
    static double ReferenceDPS => Game.GetReferenceArenaDPS(ReferenceTapsPerSecond, includeSkillPoints: false);

    public void LoadTournamentRules()
    {
        foreach (var row in CSVLoader.LoadMultiple("GameDesign/Multiplayer/tournament_rules"))
            arenaRulesDescriptionFull[row.StringValue("rule_id")] = row.StringValue("rule_description");
    }

    public void LoadTournamentModels()
    {
        foreach (var row in CSVLoader.LoadMultiple("GameDesign/Multiplayer/tournament_models"))
        {
            var model = new TournamentModel
            {
                modelID = row.StringValue("tournament_id"),
                tournamentName = row.StringValue("tournament_name"),
                bossModel = row.StringValue("boss_model"),
                modelIndex = row.IntValue("tournament_index"),
                rulesList = [.. FilledCells(row, "rule_", MostRules).Select(cell => cell.Text)],
            };
            tournamentModels[model.modelID] = model;
            tournamentIndexToModelMapping[model.modelIndex] = model.modelID;
        }
    }

    public string? GetTournamentModelForIndex(int tournamentModelIndex) =>
        tournamentIndexToModelMapping.GetValueOrDefault(tournamentModelIndex);

    /// <summary>True if the rule applies now. Rules apply only in the arena, and only until the tournament ends.</summary>
    public bool IsRuleActive(string ruleId) =>
        currentTournament is { TournamentJoined: true, status: TournamentStatus.Active } tournament && CurrentMode.IsInArena
        && tournament.tournamentModel.rulesList.Contains(ruleId);

    public bool isElementRuleActive(ElementType element) => IsRuleActive(ElementRules[element]);

    public string GetDescriptionForRule(string rule) =>
        arenaRulesDescriptionFull.TryGetValue(rule, out var key) ? Locale.GetString(key) : "";

    public string GetShortDescriptionForRule(string rule) =>
        arenaRulesDescriptionFull.TryGetValue(rule, out var key) ? Locale.GetString(key + "_SHORT") : "";

    public double calculateBaseDPSForArena() => ReferenceLife / Game.arenaInitialHeroLife / Game.bossDmgMultiplier;

    public double calculateBaseLifeForArena() => ReferenceDPS * FirstBossSeconds / Game.bossLifeMultiplier;

    public double GetArenaDPSForLevel(int tournamentLevel) =>
        (currentTournament?.baseMonsterDPS ?? 0) * Math.Pow(Game.arenaMonsterDPSMultiplier, tournamentLevel - 1);

    public double GetArenaLifeForLevel(int tournamentLevel) =>
        (currentTournament?.baseMonsterLife ?? 0) * Math.Pow(Game.arenaMonsterLifeMultiplier, tournamentLevel - 1);

    /// <summary>Makes the monsters hit harder if the hero would survive their blows for too long.</summary>
    public void CheckArenaMonsterDPS()
    {
        if (currentTournament is not { } tournament) return;
        var heroLasts = ReferenceLife / (GetArenaDPSForLevel(Game.tournamentLevel) * Game.bossDmgMultiplier);
        tournament.baseMonsterDPS *= CatchUp("DPS", heroLasts, heroLasts / Game.arenaMaxHeroLife);
    }

    /// <summary>Gives the monsters more life if the hero would kill them too quickly.</summary>
    public void CheckArenaMonsterLife()
    {
        if (currentTournament is not { } tournament) return;
        var bossLasts = GetArenaLifeForLevel(Game.tournamentLevel) * Game.bossLifeMultiplier / ReferenceDPS;
        tournament.baseMonsterLife *= CatchUp("Life", bossLasts, Game.arenaMinMonsterLife / bossLasts);
    }

    static double CatchUp(string strength, double lifeTime, double increase)
    {
        var (level, grows) = (Game.tournamentLevel, increase > 1 && double.IsFinite(increase));
        if (Log.IsVerbose)
            Log.Info(grows
                ? $"Recalculate Arena Monster {strength} at level {level}, currentLifeTime: {lifeTime} increase is: {increase}"
                : $"Arena Monster {strength} not recalculated at level {level}, currentLifeTime: {lifeTime}");
        return grows ? increase : 1;
    }

    /// <summary>The cells of the columns "prefix1", "prefix2" and so on that exist and are not empty.</summary>
    static IEnumerable<(int Number, string Text)> FilledCells(CSVData row, string prefix, int most) => Enumerable.Range(1, most)
        .Select(number => (number, text: row.Cell(prefix + number) as string ?? "")).Where(cell => cell.text != "");
}

using System.Text.RegularExpressions;

namespace Vorniks.Tests;

/// <summary>A formula treats an unknown name as a bonus that the player lacks, so nobody would notice a misspelt one.</summary>
public sealed class NamesInCodeTests : DataTest
{
    [Theory]
    [InlineData("SkillValue|GetBonusForSkill", "skills")]
    [InlineData("ArtefactValue|ArtefactFactor|StageArtefact|GetBonusForArtefact|GetCurrentValueForArtefact", "artefacts")]
    [InlineData("HasNode|NodeValue|IsInEffect|ValueOf|GuildBonus", "evolution nodes")]
    [InlineData("RuleActive|IsRuleActive", "arena rules")]
    [InlineData("HuntRuleActive|IsChallengeRuleActive", "hunt rules", "hunt rules with a value")]
    [InlineData("HuntValue|GetValueForRule", "hunt rules with a value")]
    [InlineData("PlaySoundEffect", "sounds")]
    [InlineData("IsFeatureUnlocked|IsFeatureUnlockLevelReached|GetFeatureUnlockLevel|TutorialPending", "features")]
    public void What_the_code_asks_for_by_name_exists(string askedWith, params string[] lists)
    {
        var asked = SpelledInCode(new Regex($@"\b(?:{askedWith})\(""([^""]+)""[,)]")).ToList();
        Assert.NotEmpty(asked);
        foreach (var (place, name) in asked)
            place.ExpectKnown("name", name, lists.SelectMany(Known), $"[{string.Join("] or [", lists)}] of known-names.txt");
    }

    [Fact]
    public void The_lists_of_rewards_name_only_kinds_that_exist()
    {
        foreach (var kind in Known("chest rewards").Concat(Known("vip perks")))
            At("known-names.txt").ExpectKnown("reward", kind, BonusManager.KindsByKey.Keys);
    }
}

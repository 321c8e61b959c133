/*
 * Shows the picture, name, branch and description of an entry, with a burst behind the picture.
 * ShowForSkillEntry fills and opens the window and starts a timed hint; OnTap closes it only once
 * that hint has fully appeared, which animEnded records.
 */
namespace Vorniks;

/// <summary>Celebrates an entry of the tree that has just been unlocked.</summary>
public sealed class SkillUnlockWindow : Component
{
    /// <summary>Seconds before a tap closes the window: players spend points with quick taps, and would close it unread.</summary>
    const float ShortestStay = .8f;

    Window window = null!;
    RewardBurst burst = null!;
    Picture skillIcon = null!;
    Chip branch = null!;
    Label skillName = null!, skillDescription = null!, tapHint = null!;
    bool animEnded;

    /// <summary>Does nothing for the root of a branch, which has no picture.</summary>
    public void ShowForSkillEntry(SkillTreeEntry skillEntry)
    {
        var skill = skillEntry.skill;
        // A skill without a big picture opens no window either.
        if (skill.isSkillBonusValue || Graphics.GetSkillSprite(skill.iconFileName, bigSprite: true) is not { } icon) return;
        (skillIcon.Sprite, skillName.Key) = (icon, skill.skillName);
        skillDescription.Text = CommonUtils.GetDescriptionForSkillTreeEntry(skillEntry);
        branch.Label.Key = skillEntry.skillType.NameKey();
        branch.Icon.Sprite = Graphics.GetSkillProgressSprite((int)skillEntry.skillType);
        (animEnded, tapHint.Opacity) = (false, 0);
        window.Show();
        burst.Play();
        // Stops the hint of an earlier showing, whose ending would otherwise set animEnded too
        // soon.
        tapHint.CancelTweens();
        // The hint waits .8 - .2 = .6 seconds and fades in for .2, so taps start to work exactly
        // when it is fully visible.
        tapHint.FadeTo(1, .2f).After(ShortestStay - .2f).Then(() => animEnded = true);
    }

    public void OnTap()
    {
        if (animEnded) window.Hide();
    }

    [Template("Hud/SkillUnlock")]
    static Widget Layout(SkillUnlockWindow popUp)
    {
        // The close button is hidden, and both dismissing the window and tapping its panel go
        // through OnTap, so neither gets around the shortest stay.
        popUp.window = new Window("SKILLS_UNLOCKED_TITLE")
        {
            Active = false, CloseButton = { Active = false }, Dismissed = popUp.OnTap,
            Content =
            [
                popUp.burst = new RewardBurst { Children = [popUp.skillIcon = new Picture(null, Theme.PrizeIcon)] },
                popUp.skillName = new Label(Theme.BigNumber) { Upper = true },
                popUp.branch = new Chip("SKILLS_BRANCH_LIFE", "hud/armour") { Anchor = Anchor.Centre },
                popUp.skillDescription = new Paragraph(null, Theme.Message),
                popUp.tapHint = new Label(Theme.Caption, "TAP_TO_CONTINUE"),
            ],
        };
        popUp.window.Panel.Clicked = _ => popUp.OnTap();
        return popUp.window;
    }
}

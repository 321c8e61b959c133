/*
 * Maps each kind of hit to a text style, a motion and sometimes a word in place of the number.
 * DamageText asks Of for each new text, and a message of its own takes precedence over the word.
 * WarmUp goes through the same mapping during loading, so a hit type added to Of is prepared
 * without further work. The looks are shared, unchanging records.
 */
namespace Vorniks;

/// <summary>How one kind of damage text looks and moves.</summary>
/// <param name="Big">True if the text slams in over the small numbers and hardly rises.</param>
public sealed record DamageTextLook(TextStyle Style, bool Big)
{
    const string NumberLetters = "0123456789.KMBTabcdefghijklmnopqrstuvxyz";

    public static readonly DamageTextLook Plain = Small(68, 0xffffff, 0xffffff);
    public static readonly DamageTextLook Pet = Small(76, 0x4fd8ff, 0xdffbff);
    public static readonly DamageTextLook Hero = Small(84, 0xff6a76, 0xffe4e0);
    /// <summary>
    /// A critical number that comes less than .4 seconds after the last big text, or any on the
    /// hero, joins the small texts instead. DamageText then scales it by .56, so 140 becomes about
    /// 78, near the 68 of Plain.
    /// </summary>
    public static readonly DamageTextLook Critical = Large(140, 0xffb52e, 0xfff7c0, 0x5c0f24);
    public static readonly DamageTextLook MegaHit = Large(140, 0xff4fa8, 0xffe0f4, 0x3d0a45);
    public static readonly DamageTextLook Thunderbolt = Large(140, 0x4fb8ff, 0xffffff, 0x14206b);
    public static readonly DamageTextLook MonsterHeal = Large(84, 0x5fdc3c, 0xe4ffb8, 0x0f3a24);
    public static readonly DamageTextLook Stun = Large(84, 0xb67cff, 0xf4e4ff, 0x24104f);
    /// <summary>
    /// Static fields are initialised from top to bottom, so this must stay below MonsterHeal or it
    /// would be null.
    /// </summary>
    public static readonly DamageTextLook Thorns = MonsterHeal;
    public static readonly DamageTextLook Gold5X = Large(100, 0xffc21f, 0xfffbd0, 0x5a2a08);
    public static readonly DamageTextLook Gold10X = Large(124, 0xffc21f, 0xfffbd0, 0x5a2a08);

    /// <summary>
    /// DamageText fades a text over the last .16 seconds of this time. The rise slows by the factor
    /// 1 - age, so an unpushed small text climbs about 460 × (.62 - .62² / 2) = 197 pixels, and a
    /// big one about 35. A big look shown among the small texts uses the values of Plain.
    /// </summary>
    public float Seconds => Big ? .95f : .62f;

    /// <summary>In canvas pixels per second.</summary>
    public float Rise => Big ? 70 : 460;

    /// <summary>Prepares digits and words while the game loads, so that the first critical hit need not wait for them.</summary>
    public static void WarmUp()
    {
        // With a damage of 0, HitType.Hero yields the Hero look. Its look for negative damage is
        // Critical, which HitType.Critical already covers.
        foreach (var (look, word) in Enum.GetValues<HitType>().Select(hit => Of(hit, 0)))
        {
            if (word == null)
            {
                Texts.WarmUp([look.Style], NumberLetters);
                continue;
            }
            // Size, style and capitals have to match what DamageText.SetDamage will show, or the
            // prepared text would not be the one needed. That is why the label comes from NewLabel
            // and only the two gold looks are in capitals.
            var label = DamageText.NewLabel(look);
            (label.Text, label.Upper) = (Locale.GetString(word), look == Gold5X || look == Gold10X);
            Texts.WarmUp(label);
        }
    }

    /// <returns>The look, and the key of the word that replaces the number; null if the number is shown.</returns>
    public static (DamageTextLook Look, string? Word) Of(HitType hit, double damage) => hit switch
    {
        HitType.Critical => (Critical, null),
        HitType.MegaHit => (MegaHit, null),
        HitType.Pet => (Pet, null),
        HitType.KillingBlow => (MegaHit, "KILLING_BLOW"),
        HitType.Dodge => (Hero, "DODGE"),
        HitType.Revive => (Hero, "REVIVE"),
        HitType.Miss => (Hero, "MISSFIRE"),
        HitType.Hero => (damage >= 0 ? Hero : Critical, null),
        HitType.DoubleKill => (MegaHit, "DOUBLE_KILL"),
        HitType.MonsterDodge => (MonsterHeal, "DODGE"),
        HitType.Heal => (Critical, "HEAL"),
        HitType.MonsterHeal => (MonsterHeal, "HEAL"),
        HitType.Stun => (Stun, "STUNNED"),
        HitType.Thunderbolt => (Thunderbolt, null),
        HitType.Thorns => (Thorns, null),
        HitType.Poisoned => (Stun, "POISONED"),
        HitType.PoisonedDeath => (Stun, "POISONED_KILL"),
        HitType.Nemesis => (Stun, "EVOLUTION_SKILL_2_6"),
        HitType.Gold5X => (Gold5X, "5X_GOLD"),
        HitType.Gold10X => (Gold10X, "10X_GOLD"),
        _ => (Plain, null),
    };

    static DamageTextLook Small(float size, int colour, int top) =>
        new(Theme.Number with { Size = size, Colour = Colour.Hex(colour), TopColour = Colour.Hex(top), Outline = .26f }, Big: false);

    /// <summary>
    /// Builds on Small and replaces only the outline's colour, so a change to the style in Small
    /// changes the big texts as well.
    /// </summary>
    static DamageTextLook Large(float size, int colour, int top, int ink) =>
        new(Small(size, colour, top).Style with { OutlineColour = Colour.Hex(ink) }, Big: true);
}

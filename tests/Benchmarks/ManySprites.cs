/*
 * Fills one canvas with sprites and number labels, each carrying a Wanderer that moves it in every
 * frame. The scene does nothing after Begin, so the load stays steady while the frames are
 * measured.
 */
namespace Vorniks.Benchmarks;

/// <summary>
/// 245 moving sprites from five atlas pages, and 40 changing numbers between them, in the order that is worst for batching.
/// </summary>
sealed class ManySprites : IScene
{
    static readonly string[] Folders = ["effects", "characters/hero/armour_fire_4", "hud", "characters/minion_bio_5", "characters/raptor"];

    public bool IsReady => true;
    public bool NeedsPlayer => false;

    public void Begin()
    {
        var canvas = new Canvas();
        var kinds = Array.ConvertAll(Folders, folder => Resources.Sprites(folder).Values.ToArray());
        var style = new TextStyle("LilitaOne", 48);
        for (var i = 0; i < 245; i++)
        {
            // The folder changes with every sprite, so neighbours in drawing order come from
            // different folders.
            var sprite = i == 0 ? Resources.Sprite("characters/hero/weapon_fire_3")! : Chance.Looks.Pick(kinds[i % kinds.Length]);
            // Shrinks a sprite whose longer side exceeds 150: one of 300 is halved, while one of
            // 100 keeps its size.
            var scale = Camera.PixelsPerUnit * Math.Min(1, 150 / Math.Max(sprite.Size.X, sprite.Size.Y));
            canvas.Add(new SpriteView(sprite) { Scale = new(scale), Components = [new Wanderer()] });
            // True for 5, 11 and so on up to 239, which gives the 40 numbers.
            if (i % 6 == 5)
                canvas.Add(new NumberLabel(style) { Width = 200, Height = 70, Anchor = Anchor.Centre, Components = [new Wanderer()] });
        }
        Scenes.Root.Add(canvas);
    }

    sealed class Wanderer : Component
    {
        readonly Vector2 home = new(Chance.Looks.Range(-520f, 520), Chance.Looks.Range(-1020f, 1020));
        float age = Chance.Looks.Range(0f, 9);

        protected override void OnFrame(float seconds)
        {
            age += seconds;
            // Computed from the fixed home, not the last position, so the object never drifts
            // away.
            Object.LocalPosition = home + 60 * new Vector2(MathF.Sin(age * 2), MathF.Cos(age * 3));
            if (Object is NumberLabel number) number.Value = (int)(age * 10) * 137;
            else Object.Rotation = 25 * MathF.Sin(age);
        }
    }
}

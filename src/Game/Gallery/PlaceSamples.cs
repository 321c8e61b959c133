/*
 * Shows layered drawings one at a time on a canvas, a whole folder at once on a contact sheet, or
 * with its actors animated. One and Actors share Open, which adds a new canvas to the scene's root
 * and returns the view so that its layers can be reached.
 */
namespace Vorniks;

/// <summary>The layered drawings of places, adverts and story pages, in motion.</summary>
static class PlaceSamples
{
    [Sample("Places: back alley", "places/back-alley")]
    [Sample("Places: neon dome", "places/NEON-DOME")]
    [Sample("Places: golden crown", "places/GOLDEN-CROWN")]
    [Sample("Places: loading page", "story/loading")]
    static void One(string path) => Open(path);

    [Sample("Places: all places", "places")]
    [Sample("Places: all adverts", "adverts")]
    [Sample("Places: all story pages", "story")]
    static void All(string folder)
    {
        var paths = PlaceView.In(folder);
        // Makes the sheet about square: 10 paths have a root of 3.16, which gives 4 columns.
        var columns = (int)Math.Ceiling(Math.Sqrt(paths.Length));
        // The slice drops the folder and its slash, so "places/NEON-DOME" is captioned
        // "NEON-DOME".
        ContactSheet.Open(columns, paths.Select(path => (path[(folder.Length + 1)..], (Widget)new PlaceView(path))));
    }

    [Sample("Places: actors come in")]
    static void Actors()
    {
        var delay = 0f;
        foreach (var actor in Open("story/intro_1").Layers.Where(layer => layer.Name.StartsWith("actor")))
        {
            // Starts at nothing, so an actor stays unseen until its turn. The delay grows before
            // it is used: .15 for the first, then .3, .45 and so on.
            actor.Scale = Vector2.Zero;
            actor.ScaleTo(Vector2.One, .3f).Eased(Ease.OutBack).After(delay += .15f);
        }
    }

    static PlaceView Open(string path) => Scenes.Root.Add(new Canvas()).Add(new PlaceView(path));
}

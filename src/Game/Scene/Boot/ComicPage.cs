namespace Vorniks;

/// <summary>A page of the intro's comic, whose actors enter one by one. It slides in over the previous page, and removes it.</summary>
sealed class ComicPage : PlaceView
{
    const float TurnSeconds = .28f, ShakeSeconds = .25f;

    readonly Entrance[] entrances;
    readonly float turn;
    readonly PlaceLayerView? rattling;

    public ComicPage(string drawing, Entrance[] entrances, bool turnsIn, Action ended) : base(drawing)
    {
        (this.entrances, turn) = (entrances, turnsIn ? TurnSeconds : 0);
        rattling = entrances.Where(entrance => entrance.Rattles).Select(Actor).FirstOrDefault();
        var clip = new Clip("play", turn + entrances.Max(entrance => entrance.End + (entrance.Impact == null ? 0 : ShakeSeconds)))
        {
            Curves = [Move, .. entrances.Select(Enter)],
            Events = [(turn, RemoveEarlierPage), .. entrances.Select(SoundOf)],
        };
        AddComponent(new ClipPlayer(clip) { Default = clip.Name, Completed = _ => ended() });
    }

    protected override void OnLateFrame(float seconds) => rattling?.Rotation = 1.4f * (float)Math.Sin(Time.Now * 42);

    // While the page shakes, it is zoomed in by more than it moves, so that the edge of the drawing never shows.
    void Move(float time)
    {
        var (shake, age) = (0f, 0f);
        foreach (var entrance in entrances)
            if (entrance.Impact != null && time - turn - entrance.End is >= 0 and < ShakeSeconds and var since)
                (shake, age) = (1 - since / ShakeSeconds, since);
        var ahead = turn == 0 ? 0 : Camera.Width * (1 - Ease.OutCubic.At(time / turn));
        Offset = new Vector2(ahead, 0) + new Vector2(12 * MathF.Sin(age * 90), -22 * MathF.Cos(age * 70)) * shake;
        Scale = new(1 + .025f * shake);
    }

    ClipCurve Enter(Entrance entrance)
    {
        var actor = Actor(entrance);
        var offPage = (DrawingSize + actor.Size) / 2 - actor.Home * entrance.Side;
        var start = entrance.Origin is { } origin ? OnStage(origin.X, origin.Y) : actor.Home + entrance.Side * offPage;

        // An actor that lands with a thud is still speeding up when it arrives; the others slow down.
        var travel = entrance.Impact != null ? Ease.InQuad : Ease.OutCubic;
        return time =>
        {
            var part = Math.Clamp((time - turn - entrance.Time) / entrance.Seconds, 0, 1);
            actor.Active = part > 0;
            actor.LocalPosition = Vector2.Lerp(start, actor.Home, travel.At(part));
            if (entrance.Grows) actor.Scale = new(Math.Max(Ease.OutBack.At(part), .01f));
            if (entrance.Fades) actor.Opacity = part;
        };
    }

    (float, Action) SoundOf(Entrance entrance, int index) => entrance.Impact is { } impact
        ? (turn + entrance.End, () => Sound.PlaySoundEffect(impact))
        : (turn + entrance.Time, () => Sound.PlaySoundEffect("skill_point_assign", semitones: index));

    void RemoveEarlierPage()
    {
        if (SiblingIndex > 0) Parent!.Children[0].Destroy();
    }

    PlaceLayerView Actor(Entrance entrance) =>
        Layer($"actor_{entrance.Actor}") ?? throw new InvalidOperationException($"{Path} has no actor {entrance.Actor}.");
}

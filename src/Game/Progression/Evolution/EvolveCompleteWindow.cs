namespace Vorniks;

/// <summary>Shows what an evolution has brought. It has no looks yet.</summary>
public sealed class EvolveCompleteWindow : ModalWindow
{
    public static int startStage { get => Shared.Made<Stages>().Start; set => Shared.Made<Stages>().Start = value; }
    public static int endStage { get => Shared.Made<Stages>().End; set => Shared.Made<Stages>().End = value; }

    public void Show(int doublePowerCount, int numberOfChests) { }

    sealed class Stages
    {
        public int Start, End;
    }

    [Template("Hud/EvolveCompleteWindow")]
    static Widget Layout(EvolveCompleteWindow screen) => new();
}

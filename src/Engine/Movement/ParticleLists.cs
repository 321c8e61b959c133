namespace Vorniks.Engine;

/// <summary>
/// Lends lists to emitters while they have particles, because most emitters are empty. The lists are so long that none has to grow in a
/// fight.
/// </summary>
sealed class ParticleLists
{
    const int Prepared = 24, Room = 64;

    readonly Stack<List<Particles.Particle>> spare = new(Enumerable.Range(0, Prepared).Select(_ => NewList()));

    public List<Particles.Particle> Lend() => spare.TryPop(out var list) ? list : NewList();

    public void TakeBack(List<Particles.Particle> list)
    {
        list.Clear();
        spare.Push(list);
    }

    static List<Particles.Particle> NewList() => new(Room);
}

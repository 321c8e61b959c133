namespace Vorniks.Engine;

/// <summary>Emitters are usually empty, so they only borrow a list while they need one. In a fight, no list should have to grow.</summary>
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

namespace Vorniks.Engine;

/// <summary>
/// The last few hundred calls to a pretended device, for tests to check. The limit keeps a long simulation from filling the memory.
/// </summary>
sealed class Recent<T>
{
    public const int Capacity = 256;

    readonly Queue<T> items = new(Capacity);
    readonly Lock gate = new();

    public void Add(T item)
    {
        lock (gate)
        {
            if (items.Count == Capacity) items.Dequeue();
            items.Enqueue(item);
        }
    }

    public void Clear()
    {
        lock (gate) items.Clear();
    }

    /// <summary>Oldest first.</summary>
    public T[] ToArray()
    {
        lock (gate) return items.ToArray();
    }
}

namespace Vorniks.Engine;

/// <summary>The last few hundred things that a stand-in was asked to do. A simulation of weeks does not make it grow.</summary>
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

    /// <summary>The oldest first.</summary>
    public T[] ToArray()
    {
        lock (gate) return items.ToArray();
    }
}

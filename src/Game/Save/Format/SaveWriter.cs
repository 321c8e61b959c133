using System.Buffers;
using System.Runtime.CompilerServices;
using MessagePack;

namespace Vorniks;

/// <summary>
/// Packs the entries of one map or list as MessagePack, in a buffer that is reused. A nested map or list is first completed in a writer of
/// its own, and then added as one value, so an exception never leaves half an entry.
/// </summary>
sealed class SaveWriter
{
    readonly ArrayBufferWriter<byte> bytes = new();
    bool isList;

    public int Count { get; private set; }

    /// <summary>The packed entries, without the header that contains their number.</summary>
    public ReadOnlySpan<byte> Entries => bytes.WrittenSpan;

    SaveWriter Nested => field ??= new();

    /// <summary>
    /// Begins a nested map or list. Fill it, and add it to this writer before you begin the next one, which reuses its memory.
    /// </summary>
    public SaveWriter BeginMap() => Nested.Restart(asList: false);

    /// <inheritdoc cref="BeginMap"/>
    public SaveWriter BeginList() => Nested.Restart(asList: true);

    public SaveWriter Restart(bool asList = false)
    {
        bytes.ResetWrittenCount();
        (Count, isList) = (0, asList);
        return this;
    }

    public void CopyFrom(SaveWriter other)
    {
        Restart(other.isList).bytes.Write(other.Entries);
        Count = other.Count;
    }

    /// <summary>Adds a value to a list.</summary>
    public void Add<T>(T value)
    {
        var writer = new MessagePackWriter(bytes);
        Write(ref writer, value);
        writer.Flush();
        Count++;
    }

    /// <summary>Adds an entry to a map.</summary>
    public void Add<TKey, T>(TKey key, T value)
    {
        var writer = new MessagePackWriter(bytes);
        Write(ref writer, key);
        Write(ref writer, value);
        writer.Flush();
        Count++;
    }

    // Always fully optimised: the compiler then keeps only the case for the value's type. Precompiled code would allocate an object for
    // each case that it checks.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Write<T>(ref MessagePackWriter writer, T value)
    {
        switch (value)
        {
            case null: writer.WriteNil(); break;
            case string text: writer.Write(text); break;
            case bool flag: writer.Write(flag); break;
            case int number: writer.Write(number); break;
            case long number: writer.Write(number); break;
            case float number: writer.Write(number); break;
            case double number: writer.Write(number); break;
            case ProtectedInt number: writer.Write(number.Get()); break;
            case ProtectedLong number: writer.Write(number.Get()); break;
            case ProtectedDouble number: writer.Write(number.Get()); break;
            case DateTime date: writer.Write(GameStateManager.ConvertDateToNumber(date)); break;
            case Enum: writer.Write(Unsafe.BitCast<T, int>(value)); break;
            case SaveWriter nested:
                if (nested.isList) writer.WriteArrayHeader(nested.Count);
                else writer.WriteMapHeader(nested.Count);
                writer.WriteRaw(nested.Entries);
                break;
            case SaveValue[] items:
                writer.WriteArrayHeader(items.Length);
                foreach (var item in items) Write(ref writer, item.Plain);
                break;
            case SaveMap map:
                writer.WriteMapHeader(map.Count);
                foreach (var (key, entry) in map)
                {
                    Write(ref writer, key.Plain);
                    Write(ref writer, entry.Plain);
                }
                break;
            default: throw new ArgumentException($"A {typeof(T).Name} cannot be saved.", nameof(value));
        }
    }
}

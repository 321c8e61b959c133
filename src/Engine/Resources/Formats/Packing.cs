namespace Vorniks.Engine;

/// <summary>
/// Reads and writes the building blocks of the atlas's files. The files are binary because the game reads them before its first frame: a
/// JSON reader would take longer to warm up than all of this takes to run.
/// </summary>
static class Packing
{
    public static T Read<T>(byte[] bytes, Func<BinaryReader, T> read) => read(new BinaryReader(new MemoryStream(bytes)));

    public static T[] List<T>(this BinaryReader file, Func<T> item)
    {
        var items = new T[file.Count()];
        for (var i = 0; i < items.Length; i++) items[i] = item();
        return items;
    }

    public static Dictionary<string, T> Table<T>(this BinaryReader file, Func<T> value)
    {
        var count = file.Count();
        var table = new Dictionary<string, T>(count);
        for (var i = 0; i < count; i++) table.Add(file.ReadString(), value());
        return table;
    }

    public static string? Optional(this BinaryReader file) => file.ReadBoolean() ? file.ReadString() : null;

    /// <summary>Null if there are none.</summary>
    public static float[]? Numbers(this BinaryReader file)
    {
        var count = file.Count();
        if (count == 0) return null;
        var numbers = new float[count];
        for (var i = 0; i < count; i++) numbers[i] = file.ReadSingle();
        return numbers;
    }

    public static byte[] Write(Action<BinaryWriter> write)
    {
        var bytes = new MemoryStream();
        write(new BinaryWriter(bytes));
        return bytes.ToArray();
    }

    public static BinaryWriter Put(this BinaryWriter file, params ReadOnlySpan<object> values)
    {
        foreach (var value in values)
        {
            switch (value)
            {
                case string text: file.Write(text); break;
                case int whole: file.Write(whole); break;
                case bool flag: file.Write(flag); break;
                default: file.Write((float)value); break;
            }
        }
        return file;
    }

    public static BinaryWriter List<T>(this BinaryWriter file, IReadOnlyCollection<T> items, Action<T> item)
    {
        file.Write7BitEncodedInt(items.Count);
        foreach (var one in items) item(one);
        return file;
    }

    public static BinaryWriter Table<T>(this BinaryWriter file, Dictionary<string, T> table, Action<T> value) => file.List(table, entry =>
    {
        file.Write(entry.Key);
        value(entry.Value);
    });

    public static BinaryWriter Optional(this BinaryWriter file, string? text) => text == null ? file.Put(false) : file.Put(true, text);

    public static BinaryWriter Numbers(this BinaryWriter file, float[]? numbers) => file.List(numbers ?? [], file.Write);

    static int Count(this BinaryReader file) => file.Read7BitEncodedInt() is >= 0 and var count && count <= file.BaseStream.Length
        ? count
        : throw new InvalidDataException("The file is damaged.");
}

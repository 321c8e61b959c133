using System.Globalization;

namespace Vorniks.Engine;

partial class Label
{
    string? key;
    object?[] arguments = [];
    Func<string>? compose;
    int edition;

    /// <summary>The key of its text in <see cref="Texts.Table"/>; the text follows the language. Null leaves the text as it is.</summary>
    public string? Key
    {
        get => key;
        set
        {
            if (value == null) Unbind();
            else Bind(value);
        }
    }

    /// <summary>The table lacks its key, or the text found does not go with the arguments.</summary>
    public bool HasMissingText { get; private set; }

    /// <summary>As <see cref="Key"/>, for a text with places such as {0}.</summary>
    public void Bind(string key, params ReadOnlySpan<object?> arguments)
    {
        if (key == this.key && arguments.SequenceEqual(this.arguments, EqualityComparer<object?>.Default)) return;
        (this.key, this.arguments, compose) = (key, arguments.ToArray(), null);
        LookUp(key);
    }

    /// <summary>For a text that is put together from others: it is made now, and again when the language changes.</summary>
    public void Compose(Func<string> text)
    {
        Text = text();
        (compose, edition) = (text, Texts.Edition);
    }

    internal void FollowTable()
    {
        if (edition == Texts.Edition) return;
        if (key != null) LookUp(key);
        else if (compose != null) Compose(compose);
    }

    protected override void OnCreated() => FollowTable();

    void Unbind() => (key, arguments, compose, HasMissingText) = (null, [], null, false);

    void LookUp(string key)
    {
        edition = Texts.Edition;
        var found = Texts.Table is { } table ? table.Find(key) : key;
        HasMissingText = found == null;
        var shown = found == null ? key + "*" : arguments.Length == 0 ? found : Filled(found);
        Show(shown);
        asString = shown;
    }

    string Filled(string pattern)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, pattern, arguments);
        }
        catch (FormatException)
        {
            Log.Error($"The text of \"{key}\" does not go with {arguments.Length} arguments: {pattern}");
            HasMissingText = true;
            return pattern;
        }
    }
}

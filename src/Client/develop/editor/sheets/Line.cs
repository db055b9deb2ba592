namespace FleetClient;

/// <summary>
/// One line of the developer's own settings: a key and a value, or anything else, which is kept as it is.
/// </summary>
public sealed class Line
{
    private const char Separator = '=';

    public Line(int num, string text)
    {
        this.num = num;
        this.text = text;
        if (IsValid())
        {
            var parts = text.Split(Separator);
            key = parts[0];
            value = parts[1];
        }
    }

    public Line(int num, string key, string value)
    {
        this.num = num;
        this.key = key;
        this.value = value;
        text = key + Separator + value;
    }

    /// <summary>From 1.</summary>
    public int num { get; }

    /// <summary>The line as it is stored.</summary>
    public string text { get; private set; }

    public string? key { get; }

    public string? value { get; set; }

    /// <summary>Whether it has a key and is no comment.</summary>
    public bool IsValid() => text.Trim() is { Length: > 0 } trimmed
        && !trimmed.StartsWith('#')
        && text.IndexOf(Separator, StringComparison.Ordinal) > 0;

    /// <summary>Puts a changed value into the text.</summary>
    public string RebuildText() => text = IsValid() ? key + Separator + value : text;
}

namespace FleetClient;

/// <summary>A line of the developer settings: key and value, or any other text, which is preserved.</summary>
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

    /// <summary>Line number in the file, starting at 1.</summary>
    public int num { get; }

    /// <summary>The whole line as saved.</summary>
    public string text { get; private set; }

    public string? key { get; }

    public string? value { get; set; }

    /// <summary>True if the line contains a key and isn't a comment.</summary>
    public bool IsValid() => text.Trim() is { Length: > 0 } trimmed
        && !trimmed.StartsWith('#')
        && text.IndexOf(Separator, StringComparison.Ordinal) > 0;

    /// <summary>Updates the text after the value has changed.</summary>
    public string RebuildText() => text = IsValid() ? key + Separator + value : text;
}

namespace XPlay;

/// <summary>A thing in a file that can be chosen from its list: a clip, a mouth, a shield.</summary>
/// <param name="Target">The thing itself.</param>
/// <param name="Depth">How many others it lies in.</param>
public sealed record EditedItem(object Target, string Title, int Depth)
{
    /// <summary>What a form shows of it.</summary>
    public required IReadOnlyList<FormField> Fields { get; init; }

    /// <summary>What can be added to it. Each answers what it has made.</summary>
    public IReadOnlyList<(string Name, Func<object> Add)> Additions { get; init; } = [];

    /// <summary>None for what has to stay.</summary>
    public Action? Remove { get; init; }

    /// <summary>Puts a copy behind it, and answers that; none where copies make no sense.</summary>
    public Func<object>? Copy { get; init; }
}

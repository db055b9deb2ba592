namespace XPlay;

/// <summary>An item of a file that can be selected in the editor's list, such as a clip, a muzzle or a shield.</summary>
/// <param name="Target">The edited object.</param>
/// <param name="Depth">Nesting depth in the list.</param>
public sealed record EditedItem(object Target, string Title, int Depth)
{
    /// <summary>Fields that the form shows.</summary>
    public required IReadOnlyList<FormField> Fields { get; init; }

    /// <summary>Types of child items that can be added. Each function returns the new object.</summary>
    public IReadOnlyList<(string Name, Func<object> Add)> AddableChildren { get; init; } = [];

    /// <summary>Removes the item. Null if it can't be removed.</summary>
    public Action? Remove { get; init; }

    /// <summary>Inserts a copy after the item and returns it. Null if it can't be copied.</summary>
    public Func<object>? Copy { get; init; }
}

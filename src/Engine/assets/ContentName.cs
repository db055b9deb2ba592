namespace FleetEngine;

/// <summary>
/// The rule for all names of assets and content files, which may come from servers, chats and archives: parts joined by
/// "/" that lead downwards only.
/// </summary>
public static class ContentName
{
    /// <summary>False for what is empty, leads upwards or to a root, or holds control characters.</summary>
    public static bool IsSafe(string name) =>
        name.Length > 0
        && !name.AsSpan().ContainsAny('\\', ':')
        && !name.Any(char.IsControl)
        && name.Split('/').All(static part => part is not ("" or "." or ".."));

    /// <summary>The file of this name below a folder; null for a name that is not safe.</summary>
    public static string? Below(string folder, string name) => IsSafe(name) ? Path.Combine(folder, name) : null;
}

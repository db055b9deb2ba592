namespace FleetEngine;

/// <summary>
/// Validates asset and file names, which may come from servers, chats and archives. A valid name is a relative path with
/// "/" as separator that can't leave its folder.
/// </summary>
public static class ContentName
{
    /// <summary>
    /// False if the name is empty or absolute, has "." or ".." as a part, or contains backslashes, colons or control
    /// characters.
    /// </summary>
    public static bool IsSafe(string name) =>
        name.Length > 0
        && !name.AsSpan().ContainsAny('\\', ':')
        && !name.Any(char.IsControl)
        && name.Split('/').All(static part => part is not ("" or "." or ".."));

    /// <summary>Path of a file below a folder. Null if the name isn't safe.</summary>
    public static string? GetSafePath(string folder, string name) => IsSafe(name) ? Path.Combine(folder, name) : null;
}

/*
 * Derives the groups at run time from sources embedded in the assembly as resources. Read scans
 * each resource for declarations and keeps the names that MessageCatalogue knows, under the
 * resource's name. This happens once, when All is initialized, and GetFamily searches the result
 * in reverse, from type to group.
 */
using System.Text.RegularExpressions;

namespace FleetClient.Inspect.Messages;

/// <summary>Groups the messages by the source file that defines them.</summary>
public static partial class MessageFamilies
{
    /// <summary>Names of the messages and enums of each group, in source order.</summary>
    public static readonly SortedDictionary<string, List<string>> All = Read();

    /// <summary>
    /// Throws InvalidOperationException if no group contains the type's name.
    /// </summary>
    public static string GetFamily(Type type) => All.First(family => family.Value.Contains(type.Name)).Key;

    private static SortedDictionary<string, List<string>> Read()
    {
        var families = new SortedDictionary<string, List<string>>(StringComparer.OrdinalIgnoreCase);
        var assembly = typeof(MessageFamilies).Assembly;
        foreach (var file in assembly.GetManifestResourceNames())
        {
            using var reader = new StreamReader(assembly.GetManifestResourceStream(file)!);
            var names = DeclarationRegex().Matches(reader.ReadToEnd()).Select(match => match.Groups[1].Value)
                .Where(name => MessageCatalogue.Find(name) != null).ToList();
            // Resources that declare no known message get no group, so no list in All is empty.
            if (names.Count > 0)
            {
                families.Add(file, names);
            }
        }

        return families;
    }

    /// <summary>
    /// The modifiers must stand exactly so: "public enum X" matches, "public class X" does not.
    /// </summary>
    [GeneratedRegex(@"public (?:sealed class|enum) (\w+)")]
    private static partial Regex DeclarationRegex();
}

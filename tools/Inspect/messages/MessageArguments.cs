namespace FleetClient.Inspect.Messages;

/// <summary>Parses the arguments that the message commands share.</summary>
internal static class MessageArguments
{
    /// <summary>Message or enum named by the first argument. Case-insensitive.</summary>
    public static Type ParseType(string[] arguments)
    {
        var name = arguments.FirstOrDefault() ?? throw new UsageException("Expected the name of a message, such as S2CKick.");
        return MessageCatalogue.Find(name)
            ?? MessageCatalogue.Types.FirstOrDefault(type => EqualsIgnoringCase(type.Name, name))
            ?? throw new UsageException($"Unknown message {name}. {CreateSuggestion(name)}");
    }

    /// <summary>Joins all arguments after the first, so that JSON and hex need no quotes around spaces.</summary>
    public static string JoinRemaining(string[] arguments, string expected) => arguments.Length > 1
        ? string.Join(' ', arguments[1..])
        : throw new UsageException($"After the message's name, expected {expected}.");

    private static string CreateSuggestion(string name)
    {
        var similarNames = MessageCatalogue.Types.Select(type => type.Name)
            .Where(other => other.Contains(name, StringComparison.OrdinalIgnoreCase)).Take(8).ToList();
        return similarNames.Count > 0 ? $"Did you mean {string.Join(", ", similarNames)}?"
            : "\"messages list\" lists all messages.";
    }

    private static bool EqualsIgnoringCase(string first, string second) =>
        first.Equals(second, StringComparison.OrdinalIgnoreCase);
}

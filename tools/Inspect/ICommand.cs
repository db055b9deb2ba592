namespace FleetClient.Inspect;

/// <summary>
/// One command of this tool. Every class that implements it is found by itself, so a new command is a new file.
/// </summary>
public interface ICommand
{
    /// <summary>The words that call it, such as "config show".</summary>
    string Name { get; }

    /// <summary>The arguments as the list of commands prints them, such as "TABLE [KEY]".</summary>
    string Arguments { get; }

    /// <summary>What it does, in one line.</summary>
    string Summary { get; }

    /// <summary>Does it. What the caller got wrong leaves as a <see cref="UsageException"/>.</summary>
    void Run(string[] arguments, TextWriter output);
}

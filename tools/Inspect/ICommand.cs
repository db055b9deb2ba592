namespace FleetClient.Inspect;

/// <summary>A command of this tool. All classes that implement it are found automatically.</summary>
public interface ICommand
{
    /// <summary>Name on the command line, such as "config show".</summary>
    string Name { get; }

    /// <summary>Arguments as shown in the help, such as "TABLE [KEY]".</summary>
    string Arguments { get; }

    /// <summary>Description in one line, shown in the help.</summary>
    string Summary { get; }

    /// <summary>Runs the command. Throws a <see cref="UsageException"/> if the arguments are invalid.</summary>
    void Run(string[] arguments, TextWriter output);
}

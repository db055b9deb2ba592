using Orv;

namespace FleetClient.Inspect.Files;

/// <summary>Command-line access to the framework's file utilities.</summary>
public sealed class RunFileCommand : ICommand
{
    private static readonly Dictionary<string, (int Arguments, string Usage, Action<string[], TextWriter> Run)> commands = new()
    {
        ["list"] = (1, "FOLDER", static (parameters, output) =>
        {
            var files = new List<string>();
            FileHelper.GetAllFiles(files, parameters[0]);
            files.ForEach(output.WriteLine);
        }),
        ["clean"] = (1, "FOLDER", static (parameters, _) => FileHelper.CleanDirectory(parameters[0])),
        ["copy"] = (2, "FOLDER TARGET", static (parameters, _) => FileHelper.CopyDirectory(parameters[0], parameters[1])),
        ["copyfile"] = (2, "FILE TARGET", static (parameters, output) => output.WriteLine(
            FileHelper.CopyFile(parameters[0], parameters[1], overwrite: true) ? "copied" : "nothing to copy")),
        ["ending"] = (3, "FOLDER .OLD .NEW", static (parameters, _) =>
            FileHelper.ReplaceExtensionName(parameters[0], parameters[1], parameters[2])),
        ["md5"] = (1, "FILE", static (parameters, output) => output.WriteLine(Orv.MD5Helper.FileMD5(parameters[0]))),
        ["path"] = (1, "NAME", static (parameters, output) => PrintPaths(parameters[0], output)),
        ["log"] = (2, "FILE TEXT", static (parameters, _) => Log(parameters[0], parameters[1])),
        ["run"] = (2, "PROGRAM ARGUMENTS", static (parameters, output) => Run(parameters[0], parameters[1], output)),
    };

    public string Name => "files";

    public string Arguments => string.Join(" | ", commands.Select(static command => $"{command.Key} {command.Value.Usage}"));

    public string Summary => "Lists, deletes, copies and renames files, prints hashes and asset paths, runs programs.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var name, .. var parameters] || !commands.TryGetValue(name, out var command)
            || parameters.Length != command.Arguments)
        {
            throw new UsageException($"usage: files {Arguments}");
        }

        try
        {
            command.Run(parameters, output);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException
            or InvalidOperationException)
        {
            throw new UsageException(error.Message);
        }
    }

    private static void PrintPaths(string name, TextWriter output)
    {
        foreach (var path in typeof(CodePathDefine).GetMethods().Where(static method => method.IsStatic))
        {
            output.WriteLine($"{path.Name[3..^4],-12}{path.Invoke(null, [name])}");
        }
    }

    private static void Log(string path, string text)
    {
        using var log = new FileLogger(path);
        log.Info(text);
    }

    private static void Run(string program, string arguments, TextWriter output)
    {
        using var process = ProcessHelper.Run(program, arguments);
        ProcessHelper.WaitForExitAsync(process).Wait();
        output.WriteLine($"Exit code: {process.ExitCode}");
    }
}

using Orv;

namespace FleetClient.Inspect.Files;

/// <summary>Command-line access to the framework's file utilities.</summary>
public sealed class WorkOnFiles : ICommand
{
    private static readonly Dictionary<string, (int Arguments, string Usage, Action<string[], TextWriter> Run)> words = new()
    {
        ["list"] = (1, "FOLDER", static (words, output) =>
        {
            var files = new List<string>();
            FileHelper.GetAllFiles(files, words[0]);
            files.ForEach(output.WriteLine);
        }),
        ["clean"] = (1, "FOLDER", static (words, _) => FileHelper.CleanDirectory(words[0])),
        ["copy"] = (2, "FOLDER TARGET", static (words, _) => FileHelper.CopyDirectory(words[0], words[1])),
        ["copyfile"] = (2, "FILE TARGET", static (words, output) => output.WriteLine(
            FileHelper.CopyFile(words[0], words[1], overwrite: true) ? "copied" : "nothing to copy")),
        ["ending"] = (3, "FOLDER .OLD .NEW", static (words, _) =>
            FileHelper.ReplaceExtensionName(words[0], words[1], words[2])),
        ["md5"] = (1, "FILE", static (words, output) => output.WriteLine(Orv.MD5Helper.FileMD5(words[0]))),
        ["path"] = (1, "NAME", static (words, output) => PrintPaths(words[0], output)),
        ["log"] = (2, "FILE TEXT", static (words, _) => Log(words[0], words[1])),
        ["run"] = (2, "PROGRAM ARGUMENTS", static (words, output) => Run(words[0], words[1], output)),
    };

    public string Name => "files";

    public string Arguments => string.Join(" | ", words.Select(static word => $"{word.Key} {word.Value.Usage}"));

    public string Summary => "Lists, deletes, copies and renames files, prints hashes and asset paths, runs programs.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var name, .. var rest] || !words.TryGetValue(name, out var word)
            || rest.Length != word.Arguments)
        {
            throw new UsageException($"usage: files {Arguments}");
        }

        try
        {
            word.Run(rest, output);
        }
        catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException or ArgumentException
            or InvalidOperationException)
        {
            throw new UsageException(trouble.Message);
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

/*
 * Runs a script in a ScriptMachine without starting the engine. The modules rapidjson and pb are
 * added before the script runs, and other modules are loaded through the Read callback from the
 * built content. What the script prints goes straight to the output.
 */
using System.Text;

namespace FleetClient.Inspect.Scripts;

public sealed class RunScriptCommand : ICommand
{
    public string Name => "scripts run";

    public string Arguments => "FILE|TEXT";

    public string Summary => "Runs a Lua script like the client and prints its output. Modules come from the built content.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var script])
        {
            throw new UsageException("Expected a file, or source text such as \"print(1 + 1)\".");
        }

        // An existing file wins over source text. A path that doesn't exist is therefore run as
        // Lua source.
        var scriptBytes = File.Exists(script) ? File.ReadAllBytes(script) : Encoding.UTF8.GetBytes(script);
        using var machine = new ScriptMachine { Read = Read, OnPrint = output.WriteLine };
        machine.AddModule("rapidjson", nameof(RapidJson));
        machine.AddModule("pb", nameof(ProtoBuffers));
        try
        {
            // Lua shows a chunk name after @ as a file name and one after = literally, so an error
            // in the first line of source text is reported at "text:1:".
            machine.Run(scriptBytes, File.Exists(script) ? $"@{script}" : "=text");
        }
        catch (ScriptException error)
        {
            throw new UsageException(error.Message);
        }
    }

    /// <summary>
    /// A null Text tells the machine that the module is missing; Name then holds the explanation
    /// instead of the chunk name. The path is relative to the working directory.
    /// </summary>
    private static (byte[]? Text, string Name) Read(string path)
    {
        var file = Path.Combine("out", "content", LuaManager.GetModulePath(path));
        return File.Exists(file)
            ? (File.ReadAllBytes(file), $"{path}.lua")
            : (null, $"{file} not found; build the content: dotnet run --project tools/ContentBuilder");
    }
}

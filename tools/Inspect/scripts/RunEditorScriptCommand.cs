/*
 * Runs one Lua file inside a temporary engine. EngineHost gets a new temporary folder and the
 * built package, then the InitClearUselessRes component starts the scripts while this command runs
 * the frames. The file is executed only after that component is done, because it uses the Lua
 * environment of LuaManager. Whatever happens, the managers, the engine and the folder are removed
 * in this order.
 */
using System.Diagnostics;
using FleetClient.Inspect.Battles;
using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Inspect.Scripts;

public sealed class RunEditorScriptCommand : ICommand
{
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(30);

    public string Name => "scripts editor";

    public string Arguments => "FILE";

    public string Summary => "Runs a Lua file in the scripts' environment for tools: with tables, without player and lobby.";

    public void Run(string[] arguments, TextWriter output)
    {
        if (arguments is not [var file] || !File.Exists(file))
        {
            throw new UsageException("Expected a script file.");
        }

        var folder = Directory.CreateTempSubdirectory("fleet-scripts-");
        var engine =
            new EngineHost(BattleTables.CreateServices(Folders.CreateSubfolders(folder.FullName), BuiltContent.PackageFolder));
        try
        {
            var start = Stopwatch.GetTimestamp();
            var scripts = new SceneObject("scripts").AddComponent<InitClearUselessRes>();
            while (!scripts.IsDone)
            {
                engine.RunFrames(1);
                // Checked between frames, so it limits a start that never finishes but can't
                // interrupt a single long frame.
                if (Stopwatch.GetElapsedTime(start) > timeout)
                {
                    throw new UsageException("The Lua scripts can't be started.");
                }
            }

            // Lua takes a chunk name that begins with @ as a file name, so error messages cite the
            // file and line.
            LuaManager.Instance.MyLuaEnv!.Run(File.ReadAllBytes(file), $"@{file}");
        }
        catch (ScriptException error)
        {
            throw new UsageException(error.Message);
        }
        finally
        {
            // The managers are static instances that would outlive this method, and they are
            // destroyed while the engine still exists. The folder goes last, when the engine no
            // longer uses it.
            LuaManager.Instance.Destroy();
            ResManager.Instance.Destroy();
            engine.Dispose();
            folder.Delete(recursive: true);
        }
    }
}

/*
 * Starts an engine on temporary folders, loads the settings, and asks a login proxy, started just
 * for this request, for its clusters. XmlSetting carries the state from step to step: Load fills
 * it, RequestClusters reads its environment, SetLoginServerData takes the reply, and the loop
 * prints the servers it then holds.
 */
using System.Globalization;
using FleetClient.LocalServer;
using FleetEngine;

namespace FleetClient.Inspect.Start;

public sealed class ShowServersCommand : ICommand
{
    public string Name => "start servers";

    public string Arguments => "[LAST]";

    public string Summary => "Prints the build settings, this machine's performance level, and the clusters of a login proxy.";

    public void Run(string[] arguments, TextWriter output)
    {
        // Stays 0 when no argument is given. "7" gives 7, while text that is no integer ends in
        // the usage error.
        var lastClusterId = 0;
        if (arguments.Length > 0 && !int.TryParse(arguments[0], CultureInfo.InvariantCulture, out lastClusterId))
        {
            throw new UsageException($"'{arguments[0]}' is not a valid id of the last chosen cluster.");
        }

        var folder = Directory.CreateTempSubdirectory("fleet-start-");
        try
        {
            // Only the package folder is an existing one; the others are created below the
            // temporary folder, which is deleted at the end.
            var folders = Folders.CreateSubfolders(folder.FullName) with { Package = Folders.FindPackage() };
            using var engine = new EngineHost(new EngineServices { Folders = folders, FirstScene = null });
            // Stored before the settings are loaded and the clusters are set, so both steps run
            // with this id in the preferences.
            PlayerPrefsUtil.SetInt(PPDefine.PP_LastServerId, lastClusterId);
            XmlSetting.Instance.Load();
            output.WriteLine(
                $"Quality {QualityHelper.CheckDeviceQuality()}: memory {QualityHelper.DeviceMemoryLevel}, "
                + $"processor {QualityHelper.DeviceCPULevel}, graphics {QualityHelper.DeviceGPULevel} of 4; "
                + "-1 is not known.");
            // The request contains AppEnv of XmlSetting, so it must come after Load. The servers
            // can be listed only after this call has handed over the reply.
            XmlSetting.Instance.SetLoginServerData(RequestClusters());
            foreach (var (id, server) in XmlSetting.Instance.GetAllServers())
            {
                // The star marks the server whose id equals sid.
                output.WriteLine(
                    $"{(id == XmlSetting.Instance.sid ? '*' : ' ')} {id} "
                        + $"{TranslatedText.ResolveTranslations(server.Name)} {server.Url}");
            }

            XmlSetting.Instance.LogLoadResult();
        }
        catch (InvalidDataException error)
        {
            throw new UsageException($"{error.Message} Build the content: dotnet run --project tools/ContentBuilder");
        }
        finally
        {
            // The engine is declared inside the try block, so it is already disposed when its
            // folder is deleted.
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Returns null if the reply can't be read as an object, or has no data or no cluster list. The
    /// servers run only for the duration of this method.
    /// </summary>
    private static List<ClusterData>? RequestClusters()
    {
        using var localServices = new LocalServers("");
        var request = LoginRequestHttpDataFormat.Create(
            LoginProxyId.LoginProxy, new C2SLoginProxyData { env = XmlSetting.Instance.AppEnv.ToString() },
            localServices.Launch.LoginKey!);
        using var reply = WebRequest.PostForm(localServices.Launch.ProxyUrl!, request.ToString());
        // Blocks until the request has ended; the reply's text is read only after that.
        reply.WaitUntilDone();
        return Orv.JsonHelper.FromJson<LoginResponseHttpDataFormat<S2CLoginProxyData>>(reply.Text)?.data?.clusterDatas;
    }
}

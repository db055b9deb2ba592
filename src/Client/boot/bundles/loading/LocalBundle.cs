using EngineBundle = FleetEngine.Bundle;

namespace vorpack;

/// <summary>A bundle that is on this machine. One that was fetched and won't open any more is fetched again.</summary>
public sealed class LocalBundle : DownloadBundle
{
    protected override void OnLoad() => Open(pathOrURL);

    protected override void OnOpened(EngineBundle? opened)
    {
        if (opened is null && PathManager.Discard(info))
        {
            Fetch();
        }
        else
        {
            base.OnOpened(opened);
        }
    }
}

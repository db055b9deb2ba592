using EngineBundle = FleetEngine.Bundle;

namespace vorpack;

/// <summary>A bundle on this machine. If it was downloaded and can't be opened, it is downloaded again.</summary>
public sealed class LocalBundle : DownloadBundle
{
    protected override void OnLoad() => Open(pathOrURL);

    protected override void OnOpened(EngineBundle? openedBundle)
    {
        if (openedBundle is null && PathManager.TryDeleteCorruptFile(info))
        {
            Fetch();
        }
        else
        {
            base.OnOpened(openedBundle);
        }
    }
}

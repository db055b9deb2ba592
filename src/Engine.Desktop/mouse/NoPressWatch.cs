namespace FleetEngine.Desktop;

/// <summary>Used if the system doesn't support this.</summary>
internal sealed class NoPressWatch : IPressWatch
{
    public bool TakePress() => false;
}

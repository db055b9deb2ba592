namespace FleetEngine.Desktop;

/// <summary>For a system that can't be asked.</summary>
internal sealed class NoPressWatch : IPressWatch
{
    public bool TakePress() => false;
}

namespace FleetEngine.Desktop;

/// <summary>Never reports a press. Used if the system can't report presses between two polls.</summary>
internal sealed class NullMouseWatcher : IMouseWatcher
{
    public bool ConsumePress() => false;
}

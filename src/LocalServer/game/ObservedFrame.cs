namespace FleetClient.LocalServer;

public enum FrameStatus
{
    Passed,
    Ignored,
    Damaged,
    Lost,
}

/// <summary>
/// Metadata of a message received or sent, for monitoring. Excludes the content, which may be confidential.
/// </summary>
public readonly record struct ObservedFrame(
    bool IsFromClient, bool IsKcp, int MsgId, int ProtoId, int Length, FrameStatus Status)
{
    public override string ToString() => $"{(IsFromClient ? "->" : "<-")} {(IsKcp ? "KCP" : "TCP")} {MsgId,4}"
        + $" {ProtoId,5} {MessageCatalogue.GetMessageName(ProtoId) ?? "?",-28} {Length,6} bytes"
        + (Status == FrameStatus.Passed ? "" : $"  {Status.ToString().ToLowerInvariant()}");
}

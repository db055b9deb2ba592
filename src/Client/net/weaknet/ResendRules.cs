using Orv.Config;

namespace FleetClient;

/// <summary>
/// Rules from the tables: which requests are resent when there is no reply. Either a list of resent types, or all types
/// except a list.
/// </summary>
internal sealed class ResendRules
{
    /// <summary>
    /// Resent request types by protocol id. True if another request of the type may be sent before the first has its
    /// reply.
    /// </summary>
    private readonly Dictionary<int, bool> resentRequestTypes = [];

    public ResendRules()
    {
        foreach (var row in WeekNetCategory.Instance?.list ?? [])
        {
            if (!resentRequestTypes.TryAdd(row.protoId, row.canMultiSend == 1))
            {
                Logger.LogErrorUnlimited($"WeekNet : already exist : protoId({row.protoId})");
            }
        }
    }

    /// <summary>True if requests of this type wait for a reply and are resent without one.</summary>
    public bool NeedsReply(int protoId) => ClientState.ResendsAllRequests
        ? NotWeekNetCategory.Instance?.Contain(protoId) != true
        : resentRequestTypes.ContainsKey(protoId);

    /// <summary>True if a request may be sent while another of the same type waits for its reply.</summary>
    public bool CanSendInParallel(int protoId) => ClientState.ResendsAllRequests
        ? CanMultiSendProtoCategory.Instance?.Contain(protoId) == true
        : resentRequestTypes.GetValueOrDefault(protoId);
}

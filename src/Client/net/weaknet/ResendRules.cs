using Orv.Config;

namespace FleetClient;

/// <summary>What the tables say about sending again: either for a list of kinds, or for all but a list.</summary>
internal sealed class ResendRules
{
    /// <summary>
    /// The kinds that are sent again, and whether a second may go out before the first has its reply.
    /// </summary>
    private readonly Dictionary<int, bool> waitBackAndResendCmdDic = [];

    public ResendRules()
    {
        foreach (var row in WeekNetCategory.Instance?.list ?? [])
        {
            if (!waitBackAndResendCmdDic.TryAdd(row.protoId, row.canMultiSend == 1))
            {
                Logger.LogErrorUnlimited($"WeekNet : already exist : protoId({row.protoId})");
            }
        }
    }

    /// <summary>Whether requests of this kind are remembered until their reply comes.</summary>
    public bool IsNeedWait(int protoId) => ClientState.IsAllResend
        ? NotWeekNetCategory.Instance?.Contain(protoId) != true
        : waitBackAndResendCmdDic.ContainsKey(protoId);

    /// <summary>Whether one may be sent while another of its kind waits.</summary>
    public bool CanMultiSend(int protoId) => ClientState.IsAllResend
        ? CanMultiSendProtoCategory.Instance?.Contain(protoId) == true
        : waitBackAndResendCmdDic.GetValueOrDefault(protoId);
}

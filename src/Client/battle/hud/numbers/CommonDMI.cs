using FleetEngine;

namespace FleetClient;

/// <summary>An ordinary hit by itself. Battles add such hits up instead, see <see cref="MultiDMI"/>.</summary>
public sealed class CommonDMI : BaseDamageMsgItem
{
    protected override string RootName => "CommonDMI";

    protected override void Begin()
    {
        WriteValue();
        DTNode?.AnchoredPosition = default;
        m_dtSeq = DTNode?.AnchorMoveYTo(20f, 0.5f);
    }
}

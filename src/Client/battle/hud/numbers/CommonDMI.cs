using FleetEngine;

namespace FleetClient;

/// <summary>An ordinary hit by itself. Battles add such hits up instead, see <see cref="MultiDMI"/>.</summary>
public sealed class CommonDMI : BaseDamageMsgItem
{
    protected override void Begin()
    {
        WriteValue();
        DTNode?.AnchoredPosition = default;
        Move();
    }

    protected override Tween? MakeMotion() => DTNode?.AnchorMoveYTo(20f, 0.5f);
}

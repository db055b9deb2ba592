using FleetEngine;

namespace FleetClient;

/// <summary>
/// Damage number of a single ordinary hit. Unused: battles add ordinary hits up with <see cref="MultiDMI"/>.
/// </summary>
public sealed class CommonDMI : BaseDamageMsgItem
{
    protected override void Begin()
    {
        WriteValue();
        DTNode?.AnchoredPosition = default;
        Move();
    }

    protected override Tween? CreateMotionTween() => DTNode?.AnchorMoveYTo(20f, 0.5f);
}

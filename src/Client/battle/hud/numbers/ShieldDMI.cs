/*
 * Keeps a running total for one target: Begin shows the first hit, and ChangeDamageValue adds
 * later ones of the same owner. Both end in Show, which rewrites the text, restarts the timer and
 * replays the motion. When the timer runs out, NumberAddsUp is raised with false, and MultiDMIComp
 * then forgets the number.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Sum of hits on a shield, each within 0.5 s of battle time after the last one. Unused: battles show them as hits on the
/// ship.
/// </summary>
public sealed class ShieldDMI : BaseDamageMsgItem
{
    private const float IntervalTime = 0.5f;

    private BattleTimerWraper? timer;

    public override float InitBaseLifeTime() => 1.8f;

    public override Vector3 OffsetBeginPos() =>
        new(RandomBetween(-80, 80), -50 + RandomBetween(-20, 60), 0);

    public override Vector3 OffsetWorldPos() => Vector3.Zero;

    public override void ChangeDamageValue(long ownerId, int damageValue)
    {
        if (ownerId == OwnerEI)
        {
            ChangeValue += damageValue;
            Show();
        }
    }

    public override void Destroy()
    {
        BattleTimerWraperPool.Instance.Release(timer);
        timer = null;
        base.Destroy();
    }

    protected override void Begin()
    {
        DTNode?.AnchoredPosition = default;
        Show();
    }

    protected override Tween? CreateMotionTween() => DTNode?.Transform is { } node
        ? new Sequence().Append(node.ScaleTo(1.5f, 0.3f)).Join(node.LocalMoveYTo(50f, 1.5f))
        : null;

    private void Show()
    {
        WriteValue();
        // Created once and then restarted by each hit: hits at 0 s and 0.4 s end the sum at 0.9 s.
        timer ??= BattleTimerWraperPool.Instance.Get(_ => HUDEvents.NumberAddsUp.Raise(false, this));
        timer.Stop();
        timer.Start(false, nameof(ShieldDMI), IntervalTime);
        // The last motion may have left the node scaled up to 1.5.
        DTNode?.Transform.LocalScale = Vector3.One;
        Move();
    }
}

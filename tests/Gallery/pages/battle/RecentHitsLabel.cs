/*
 * Keeps one line of text per hit in a queue and rewrites the label on each hit event. At 16 lines
 * the oldest is dropped before the new one is added.
 */
using FleetEngine;
using PB;

namespace FleetClient.Gallery.Pages;

/// <summary>Lists the latest hits in the label on the same object.</summary>
internal sealed class RecentHitsLabel : Component
{
    private const int Lines = 16;

    private readonly Queue<string> lines = [];

    protected override void OnCreated() => BattleEvents.Hit.Listen(Add);

    protected override void OnDestroyed() => BattleEvents.Hit.Listen(Add, isAdd: false);

    private void Add(HitTargetResult hit)
    {
        if (lines.Count == Lines)
        {
            lines.Dequeue();
        }

        // Only positive damage is listed, joined by commas. If nothing remains, the line shows the
        // hit's message type instead.
        var damageText = string.Join(", ", hit.hitItem.Where(static item => item.damage > 0)
            .Select(static item => $"{(AttributeTypeEnum)item.id} -{item.damage}"));
        lines.Enqueue($"{BattleTimeManager.Instance.CurrentTimeF:0.00} s  {hit.atkShipId} > {hit.targetId}  "
            + (damageText == "" ? $"{hit.damageMsgType}" : damageText));
        Owner.GetComponent<Label>()!.Text = string.Join('\n', lines);
    }
}

/*
 * Publishes an effect at the caster's position, both for its own timeline action and for
 * XPlayTeleport, which calls Show directly.
 */
using Orv.EventType;

namespace Orv;

public sealed class XPlayPlayEffect : XPlayAction<XPlayPlayEffectData>
{
    protected override void OnEnter(uint currentFrame, Unit owner, XPlayPlayEffectData data) =>
        Show(data.effectName, data.scale, data.life, owner);

    /// <summary>Shows an effect at the unit's position. Does nothing if the name is empty.</summary>
    internal static void Show(string? effectName, int scale, float seconds, Unit owner)
    {
        if (!string.IsNullOrEmpty(effectName))
        {
            // The scale is in ten-thousandths, so 15000 becomes 1.5.
            Game.EventSystem.Publish(new PlayEffectInPos
            {
                effectName = effectName,
                disappearTime = seconds,
                pos = owner.Position,
                scale = scale / 10000f,
                owner = owner,
            });
        }
    }
}

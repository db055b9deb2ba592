using Orv.EventType;

namespace Orv;

public sealed class XPlayPlayEffect : XPlayAction<XPlayPlayEffectData>
{
    protected override void OnEnter(uint currentFrame, Unit owner, XPlayPlayEffectData data) =>
        Show(data.effectName, data.scale, data.life, owner);

    /// <summary>Shows an effect where a unit is now. None without a name.</summary>
    internal static void Show(string? effectName, int scale, float seconds, Unit owner)
    {
        if (!string.IsNullOrEmpty(effectName))
        {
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

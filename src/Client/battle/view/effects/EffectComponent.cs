/*
 * Keeps the trail object and flight sound of a unit's view, and hands them back when the component
 * is destroyed. Init only stores the two references; the destroy system returns the trail through
 * GameObjectCompomentSystem and the sound through the battle scene's audio component, then clears
 * both.
 */
using FleetEngine;

namespace Orv;

/// <summary>What goes with the object of a unit: its trail and the sound of its flight.</summary>
public sealed class EffectComponent : Entity, IAwake, IDestroy
{
    public SceneObject? TrailGameObject { get; set; }

    public AudioSource? AudioSource { get; set; }
}

public sealed class EffectDestroySystem : DestroySystem<EffectComponent>
{
    protected override void Destroy(EffectComponent self)
    {
        if (self.TrailGameObject is { } trail)
        {
            GameObjectCompomentSystem.GiveBack(trail);
        }

        // Without a battle scene or its audio component this step is skipped, yet the references
        // are still cleared below.
        Game.BattleScene?.GetComponent<AudioComponent>()?.RecycleAudioPlayer(self.AudioSource);
        (self.TrailGameObject, self.AudioSource) = (null, null);
    }
}

public static class EffectCompomentSystem
{
    public static void Init(this EffectComponent self, SceneObject obj, SceneObject? trail, AudioSource? audioSource) =>
        (self.TrailGameObject, self.AudioSource) = (trail, audioSource);
}

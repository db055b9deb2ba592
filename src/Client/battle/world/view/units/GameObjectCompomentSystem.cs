using FleetEngine;

namespace Orv;

public static class GameObjectCompomentSystem
{
    private static readonly List<TrailRenderer> trails = [];

    public static void Init(this GameObjectComponent self, SceneObject sceneObject)
    {
        self.GameObject = sceneObject;
        if (self.GetParent<Unit>()?.GetComponent<DroneComponent>() is { fightDrone.autoAttack: 0 })
        {
            self.PlayDroneAudio();
        }

        self.PlaySatelliteAudio();
    }

    /// <summary>Shows or hides the object. Drones and satellites play a sound when they appear.</summary>
    public static void SetActive(this GameObjectComponent self, bool isActive)
    {
        if (!EngineObject.Exists(self.GameObject) || self.GameObject.Active == isActive)
        {
            return;
        }

        if (isActive)
        {
            self.PlayDroneAudio();
            self.PlaySatelliteAudio();
        }

        self.GameObject.Active = isActive;
    }

    /// <summary>Moves a projectile of a replay between two recorded positions.</summary>
    /// <param name="elapsedFrames">Time since the last frame in 1/60 s of battle time.</param>
    public static void Update(this GameObjectComponent self, float elapsedFrames)
    {
        if (EngineObject.Exists(self.GameObject) && self.GetParent<Unit>() is { } unit)
        {
            self.GameObject.Transform.Position += unit.ReplayDeltaPos * elapsedFrames;
        }
    }

    public static void PlayDroneAudio(this GameObjectComponent self) =>
        self.GetParent<Unit>()?.GetComponent<DroneComponent>()?.PlayAudio(self.GameObject?.Transform);

    public static void PlaySatelliteAudio(this GameObjectComponent self)
    {
        if (self.GameObject is { } view)
        {
            self.GetParent<Unit>()?.GetComponent<SatelliteComponent>()?.PlayAudio(view.Transform);
        }
    }

    /// <summary>Clears the object's trails and returns it to its pool.</summary>
    internal static void Release(SceneObject view)
    {
        if (EngineObject.Exists(view))
        {
            view.GetComponentsInChildren(trails);
            trails.ForEach(static trail => trail.Clear());
            trails.Clear();
        }

        if (Game.BattleScene?.GetComponent<ResLoaderComponent>() is { } loader)
        {
            loader.RecycleGameObject(view);
        }
        else
        {
            EngineObject.Destroy(view);
        }
    }
}

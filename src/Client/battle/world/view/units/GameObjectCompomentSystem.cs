using FleetEngine;

namespace Orv;

public static class GameObjectCompomentSystem
{
    private static readonly List<TrailRenderer> trails = [];

    public static void Init(this GameObjectComponent self, SceneObject go)
    {
        self.GameObject = go;
        if (self.GetParent<Unit>()?.GetComponent<DroneComponent>() is { fightDrone.autoAttack: 0 })
        {
            self.PlayDroneAudio();
        }

        self.PlaySatelliteAudio();
    }

    /// <summary>Shows or hides it. Drones and satellites sound when they appear.</summary>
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

    /// <summary>Lets a shot of a recorded battle fly on between two places of its record.</summary>
    /// <param name="self">What shows it.</param>
    /// <param name="frames">The time since the last frame of the battle, in sixtieths of a second.</param>
    public static void Update(this GameObjectComponent self, float frames)
    {
        if (EngineObject.Exists(self.GameObject) && self.GetParent<Unit>() is { } unit)
        {
            self.GameObject.Transform.Position += unit.ReplayDeltaPos * frames;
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

    /// <summary>Gives an object back without the tracks that it has drawn.</summary>
    internal static void GiveBack(SceneObject view)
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

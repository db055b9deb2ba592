using System.Numerics;

namespace FleetEngine;

public enum ActorReferenceMode
{
    /// <summary>Uses the actor itself.</summary>
    UseOriginal,

    /// <summary>Uses a copy and hides the actor during the cut scene.</summary>
    UseInstanceHideOriginal,
}

public enum ActorInitialTransformation
{
    /// <summary>The actor starts at its current position.</summary>
    UseOriginal,

    /// <summary>The actor starts at the position and rotation set in the group.</summary>
    UseLocal,
}

/// <summary>Contains the tracks of one actor.</summary>
public abstract class CutSceneGroup : SequenceItem
{
    private readonly List<CutSceneTrack> tracks = [];
    private SceneObject? actorCopy;
    private SceneObject? hiddenActor;

    public IReadOnlyList<CutSceneTrack> Tracks => tracks;

    public abstract string? name { get; set; }

    /// <summary>Object that the group controls. Implement the getter with <see cref="ResolveActor"/>.</summary>
    public abstract SceneObject? actor { get; set; }

    public abstract ActorReferenceMode referenceMode { get; set; }

    public abstract ActorInitialTransformation initialTransformation { get; set; }

    public abstract Vector3 initialLocalPosition { get; set; }

    /// <summary>Rotation at the start of the cut scene, as Euler angles in degrees.</summary>
    public abstract Vector3 initialLocalRotation { get; set; }

    /// <summary>True if the editor shows a preview of the actor's initial position.</summary>
    public abstract bool displayVirtualMeshGizmo { get; set; }

    public T AddTrack<T>()
        where T : CutSceneTrack, new() => CreateItem<T>(this, tracks.Add);

    public bool Remove(CutSceneTrack track) => tracks.Remove(track);

    /// <summary>Returns the actor's copy while the cut scene uses one, otherwise the actor itself.</summary>
    protected SceneObject? ResolveActor(SceneObject? original) =>
        original is not null && original == hiddenActor && EngineObject.Exists(actorCopy) ? actorCopy : original;

    internal void PrepareActor()
    {
        RestoreActor();
        if (actor is not { } original || !EngineObject.Exists(original))
        {
            return;
        }

        if (referenceMode == ActorReferenceMode.UseInstanceHideOriginal)
        {
            actorCopy = SceneObject.Instantiate(original, original.Transform.Parent);
            hiddenActor = original;
            original.Active = false;
        }

        if (initialTransformation == ActorInitialTransformation.UseLocal)
        {
            var transform = (actorCopy ?? original).Transform;
            transform.LocalPosition = initialLocalPosition;
            transform.LocalEuler = initialLocalRotation;
        }
    }

    internal void RestoreActor()
    {
        if (hiddenActor is not null)
        {
            EngineObject.Destroy(actorCopy);
            hiddenActor.Active = true;
            (actorCopy, hiddenActor) = (null, null);
        }
    }
}

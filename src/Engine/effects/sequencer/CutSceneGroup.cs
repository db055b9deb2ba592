using System.Numerics;

namespace FleetEngine;

public enum ActorReferenceMode
{
    /// <summary>The cut scene plays on the actor itself.</summary>
    UseOriginal,

    /// <summary>It plays on a copy, and the actor is hidden meanwhile.</summary>
    UseInstanceHideOriginal,
}

public enum ActorInitialTransformation
{
    /// <summary>The actor begins where it stands.</summary>
    UseOriginal,

    /// <summary>It begins at the group's own place and turn.</summary>
    UseLocal,
}

/// <summary>The tracks of one actor.</summary>
public abstract class CutSceneGroup : SequenceItem
{
    private readonly List<CutSceneTrack> tracks = [];
    private SceneObject? instance;
    private SceneObject? hidden;

    public IReadOnlyList<CutSceneTrack> Tracks => tracks;

    public abstract string? name { get; set; }

    /// <summary>Read through <see cref="ResolveActor"/>.</summary>
    public abstract SceneObject? actor { get; set; }

    public abstract ActorReferenceMode referenceMode { get; set; }

    public abstract ActorInitialTransformation initialTransformation { get; set; }

    public abstract Vector3 initialLocalPosition { get; set; }

    /// <summary>Degrees.</summary>
    public abstract Vector3 initialLocalRotation { get; set; }

    /// <summary>Whether the editor shows where the actor would begin.</summary>
    public abstract bool displayVirtualMeshGizmo { get; set; }

    public T AddTrack<T>()
        where T : CutSceneTrack, new() => Create<T>(this, tracks.Add);

    public bool Remove(CutSceneTrack track) => tracks.Remove(track);

    /// <summary>Whom the tracks act on: the copy while the cut scene plays on one, else the actor itself.</summary>
    protected SceneObject? ResolveActor(SceneObject? original) =>
        original is not null && original == hidden && EngineObject.Exists(instance) ? instance : original;

    internal void Enter()
    {
        Leave();
        if (actor is not { } original || !EngineObject.Exists(original))
        {
            return;
        }

        if (referenceMode == ActorReferenceMode.UseInstanceHideOriginal)
        {
            instance = SceneObject.Instantiate(original, original.Transform.Parent);
            hidden = original;
            original.Active = false;
        }

        if (initialTransformation == ActorInitialTransformation.UseLocal)
        {
            var place = (instance ?? original).Transform;
            place.LocalPosition = initialLocalPosition;
            place.LocalEuler = initialLocalRotation;
        }
    }

    internal void Leave()
    {
        if (hidden is not null)
        {
            EngineObject.Destroy(instance);
            hidden.Active = true;
            (instance, hidden) = (null, null);
        }
    }
}

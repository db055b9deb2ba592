/*
 * Stores a cut scene group's settings in fields, to which the overridden properties forward. Two
 * getters do more: the actor is read through ResolveActor, and an unset name falls back to that
 * actor's name. The skill converters copy only the name and the tracks to the group's record, so
 * the other settings here are not written back.
 */
using System.ComponentModel;
using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Tracks of a skill that affect the same ship.</summary>
[SequenceName("Group")]
[SequenceDescription("一个技能Track组，可包含多个Skill Track")]
public sealed class XPlayGroup : CutSceneGroup
{
    public string _name = "";

    [Browsable(false)]
    public SceneObject? _actor;

    [Browsable(false)]
    public ActorReferenceMode _referenceMode;

    [EnableToggle]
    public ActorInitialTransformation _initialCoordinates;

    [EnableToggleItem(nameof(_initialCoordinates))]
    public Vector3 _initialLocalPosition;

    [EnableToggleItem(nameof(_initialCoordinates))]
    public Vector3 _initialLocalRotation;

    [EnableToggleItem(nameof(_initialCoordinates))]
    public bool _displayVirtualMeshGizmo = true;

    /// <summary>The group's own name, otherwise the name of its actor.</summary>
    public override string? name
    {
        // An empty name counts as unset: with "" and an existing actor named "Ship" this returns
        // "Ship", which the converters then save as the group's name. They save null as "".
        get => !string.IsNullOrEmpty(_name) ? _name : EngineObject.Exists(actor) ? actor.Name : null;
        // Null is stored as "", which brings back the actor's name.
        set => _name = value ?? "";
    }

    public override SceneObject? actor
    {
        get => ResolveActor(_actor);
        set => _actor = value;
    }

    public override ActorReferenceMode referenceMode
    {
        get => _referenceMode;
        set => _referenceMode = value;
    }

    public override ActorInitialTransformation initialTransformation
    {
        get => _initialCoordinates;
        set => _initialCoordinates = value;
    }

    public override Vector3 initialLocalPosition
    {
        get => _initialLocalPosition;
        set => _initialLocalPosition = value;
    }

    public override Vector3 initialLocalRotation
    {
        get => _initialLocalRotation;
        set => _initialLocalRotation = value;
    }

    public override bool displayVirtualMeshGizmo
    {
        get => _displayVirtualMeshGizmo;
        set => _displayVirtualMeshGizmo = value;
    }
}

/*
 * Moves an object between two points or shakes it. Wake prepares the components, SetValue computes
 * the next position, and PlayAnim writes it to either the rectangle or the rigid body.
 */
using System.Numerics;
using FleetClient;
using FleetEngine;

namespace UITweening;

/// <summary>Animates the position of the object on its canvas, or moves a rigid body in the world.</summary>
[Scripted]
public class UITweenPosition : UITweenRect<Vector3>
{
    [Authored]
    public bool UseRigidbody;

    private RigidBody? rigidBody;

    public Vector3 Value { get; set; }

    protected override Vector3 CurrentValue
    {
        get => new(myTransform?.AnchoredPosition ?? default, 0f);
        set => myTransform?.AnchoredPosition = new Vector2(value.X, value.Y);
    }

    public override void Wake()
    {
        if (UseRigidbody)
        {
            // An existing body keeps its settings; a new one is kinematic, so forces and
            // collisions don't push it off the animated path.
            rigidBody = GetComponent<RigidBody>() ?? AddKinematicBody();
            if (GetComponent<Collider>() is null)
            {
                Owner.AddComponent<BoxCollider>();
            }
        }

        base.Wake();
    }

    /// <summary>
    /// A shake adds to the current position and ignores From and To; its offset has no Z.
    /// </summary>
    public override void SetValue(float clampedValue) =>
        Value = IsShaking ? CurrentValue + GetShakeOffset(clampedValue) with { Z = 0f } : From + (To - From) * clampedValue;

    public override void PlayAnim()
    {
        if (!UseRigidbody)
        {
            CurrentValue = Value;
        }
        else if (Exists(rigidBody))
        {
            rigidBody.Position = Value;
        }
    }

    private RigidBody AddKinematicBody()
    {
        var body = Owner.AddComponent<RigidBody>();
        body.IsKinematic = true;
        return body;
    }
}

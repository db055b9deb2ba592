/*
 * Feeds the shield's material through one property block, which holds the fade values and five
 * slots for ripples. Init finds the renderer and must run before values become visible. Trigger
 * puts a hit into a ring buffer, and the frame update counts the ripples down, writes them to
 * their slots and drops the expired ones. Changes to the block only reach the renderer through
 * Apply.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Draws a shield: fade and ripples at the positions of hits. If there are too many ripples, a new one replaces the oldest.
/// </summary>
public sealed class ShieldMC : Component, IFrameUpdate
{
    private const int MaxRipples = 5;
    private const float RippleTime = 0.5f;
    private const float RippleSize = 0.5f;
    private const float HiddenSize = 0.01f;

    private static readonly PropertyId sizeId = PropertyId.FromName("_Size");
    private static readonly PropertyId[] posIds = CreateSlotIds("_Pos");
    private static readonly PropertyId[] timeIds = CreateSlotIds("_mTime");

    private readonly PropertyBlock propertyBlock = new();
    private readonly Ripple[] ripples = new Ripple[MaxRipples];
    private Renderer? renderer;
    private int firstRipple;
    private int rippleCount;

    public void Init()
    {
        if (renderer is not null)
        {
            return;
        }

        renderer = Owner.GetComponentInChildren<Renderer>(includeInactive: true);
        // A remaining time of 0 in each slot is the idle state, the same value that an expired
        // ripple leaves behind.
        Array.ForEach(timeIds, id => propertyBlock.SetFloat(id, 0f));
        propertyBlock.SetFloat(sizeId, HiddenSize);
        SetAppear(0f);
    }

    public void OpenOrClose(bool isOpen) => Owner.Active = isOpen;

    public void SetAppear(float value) => Set(Define.ShaderPropertyId_Appear, value);

    public void SetMatDisintegValue(float value) => Set(Define.ShaderPropertyId_DisintegrateAmount, value);

    /// <summary>Starts a ripple at a scene position.</summary>
    public void Trigger(Vector3 pos)
    {
        if (rippleCount == MaxRipples)
        {
            RemoveOldest();
        }

        // Next free slot of the ring. If it is full with firstRipple at 3, RemoveOldest makes that
        // 4 with 4 ripples left, and (4 + 4) % 5 gives slot 3, the one just freed.
        var slot = (firstRipple + rippleCount++) % MaxRipples;
        // Stored relative to the shield, so that DrawRipple can add the current position in each
        // frame.
        ripples[slot] = new Ripple(pos - Transform.Position, RippleTime);
        DrawRipple(slot);
        Apply();
    }

    void IFrameUpdate.FrameUpdate()
    {
        if (rippleCount == 0)
        {
            return;
        }

        for (var i = 0; i < rippleCount; i++)
        {
            var slot = (firstRipple + i) % MaxRipples;
            // Stops at 0 and is drawn once more before removal, so the slot isn't left with a
            // small remaining time.
            ripples[slot].RemainingTime = MathF.Max(0f, ripples[slot].RemainingTime - Clock.EffectDelta);
            DrawRipple(slot);
        }

        // Ripples start with the same time and lose the same amount per frame, so the oldest
        // expires first and checking the front is enough.
        while (rippleCount > 0 && ripples[firstRipple].RemainingTime <= 0f)
        {
            RemoveOldest();
        }

        Apply();
    }

    private static PropertyId[] CreateSlotIds(string name) =>
        [.. Enumerable.Range(0, MaxRipples).Select(slot => PropertyId.FromName($"{name}{slot}"))];

    private void RemoveOldest() => (firstRipple, rippleCount) = ((firstRipple + 1) % MaxRipples, rippleCount - 1);

    /// <summary>Draws a ripple at its position, which moves with the ship.</summary>
    private void DrawRipple(int slot)
    {
        propertyBlock.SetVector(posIds[slot], new Vector4(Transform.Position + ripples[slot].Offset, 0f));
        propertyBlock.SetFloat(timeIds[slot], ripples[slot].RemainingTime);
        propertyBlock.SetFloat(sizeId, RippleSize);
        // A ripple sets the shield to fully visible, overriding the value of a fade that is still
        // running.
        propertyBlock.SetFloat(Define.ShaderPropertyId_Appear, 1f);
    }

    private void Set(PropertyId id, float value)
    {
        propertyBlock.SetFloat(id, value);
        Apply();
    }

    private void Apply() => renderer?.SetPropertyBlock(propertyBlock);

    private record struct Ripple(Vector3 Offset, float RemainingTime);
}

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
    private const float RestingSize = 0.01f;

    private static readonly PropertyId sizeId = PropertyId.FromName("_Size");
    private static readonly PropertyId[] posIds = Slots("_Pos");
    private static readonly PropertyId[] timeIds = Slots("_mTime");

    private readonly PropertyBlock block = new();
    private readonly Ripple[] ripples = new Ripple[MaxRipples];
    private Renderer? renderer;
    private int first;
    private int count;

    public void Init()
    {
        if (renderer is not null)
        {
            return;
        }

        renderer = Owner.GetComponentInChildren<Renderer>(includeInactive: true);
        Array.ForEach(timeIds, id => block.SetFloat(id, 0f));
        block.SetFloat(sizeId, RestingSize);
        SetAppear(0f);
    }

    public void OpenOrClose(bool isOpen) => Owner.Active = isOpen;

    public void SetAppear(float value) => Set(Define.ShaderPropertyId_Appear, value);

    public void SetMatDisintegValue(float value) => Set(Define.ShaderPropertyId_DisintegrateAmount, value);

    /// <summary>Starts a ripple at a scene position.</summary>
    public void Trigger(Vector3 pos)
    {
        if (count == MaxRipples)
        {
            RemoveOldest();
        }

        var slot = (first + count++) % MaxRipples;
        ripples[slot] = new Ripple(pos - Transform.Position, RippleTime);
        Draw(slot);
        Apply();
    }

    void IFrameUpdate.FrameUpdate()
    {
        if (count == 0)
        {
            return;
        }

        for (var i = 0; i < count; i++)
        {
            var slot = (first + i) % MaxRipples;
            ripples[slot].Time = MathF.Max(0f, ripples[slot].Time - Clock.EffectDelta);
            Draw(slot);
        }

        while (count > 0 && ripples[first].Time <= 0f)
        {
            RemoveOldest();
        }

        Apply();
    }

    private static PropertyId[] Slots(string name) =>
        [.. Enumerable.Range(0, MaxRipples).Select(slot => PropertyId.FromName($"{name}{slot}"))];

    private void RemoveOldest() => (first, count) = ((first + 1) % MaxRipples, count - 1);

    /// <summary>Draws a ripple at its position, which moves with the ship.</summary>
    private void Draw(int slot)
    {
        block.SetVector(posIds[slot], new Vector4(Transform.Position + ripples[slot].Offset, 0f));
        block.SetFloat(timeIds[slot], ripples[slot].Time);
        block.SetFloat(sizeId, RippleSize);
        block.SetFloat(Define.ShaderPropertyId_Appear, 1f);
    }

    private void Set(PropertyId id, float value)
    {
        block.SetFloat(id, value);
        Apply();
    }

    private void Apply() => renderer?.SetPropertyBlock(block);

    private record struct Ripple(Vector3 Offset, float Time);
}

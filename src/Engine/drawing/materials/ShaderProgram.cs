using System.Numerics;

namespace FleetEngine;

/// <summary>
/// A compiled program on the graphics device. Takes each value from the property block, the material, the globals or the
/// shader's defaults, in this order. Only sends values that have changed.
/// </summary>
internal sealed class ShaderProgram
{
    private readonly DrawingSystem system;
    private readonly DeviceResource resource;
    private readonly List<Slot> slots = [];
    private readonly int worldToClip;
    private (PropertyBlock? Material, int Version, int Globals) last;
    private bool hadBlock;
    private int lastView;

    public ShaderProgram(DrawingSystem system, ShaderCode code, IReadOnlyList<ShaderUniform> uniforms)
    {
        this.system = system;
        var device = system.Device;
        var number = device.CreateProgram(code);
        resource = system.Content.Keep(DeviceResourceKind.Program, number);
        worldToClip = device.FindUniform(number, "_WorldToClip");
        device.SetProgram(number);
        var unit = 0;
        foreach (var uniform in uniforms.Concat(StandardUniforms.All))
        {
            if (device.FindUniform(number, uniform.Property.Name) is >= 0 and var location)
            {
                slots.Add(new Slot(uniform, location, unit));
                if (uniform.Kind == UniformKind.Texture)
                {
                    device.SetUniform(location, UniformKind.Int, new Vector4(unit++));
                }
            }
        }
    }

    public bool BelongsTo(DrawingSystem other) => resource.BelongsTo(other.Content);

    public void Use(PropertyBlock material, PropertyBlock? block, Texture? mainTexture, in Matrix4x4 view)
    {
        var device = system.Device;
        device.SetProgram(resource.Number);
        if (lastView != system.ViewNumber)
        {
            lastView = system.ViewNumber;
            device.SetUniform(worldToClip, view);
        }

        // Programs share the texture units, so textures must be bound again each time.
        var key = (material, material.Version, system.Globals.Version);
        var isSame = key == last && block is null && !hadBlock;
        (last, hadBlock) = (key, block is not null);
        foreach (var slot in slots)
        {
            var isTexture = slot.Uniform.Kind == UniformKind.Texture;
            if (isSame && !isTexture)
            {
                continue;
            }

            var value = Resolve(slot.Uniform, material, block);
            if (isTexture)
            {
                var isMain = slot.Uniform.Property == PropertyIds.MainTexture;
                var texture = isMain ? mainTexture ?? value.Texture : value.Texture;
                system.Content.SetTexture(slot.Unit, EngineObject.Exists(texture)
                    ? texture
                    : BuiltInTextures.Find(slot.Uniform.DefaultTexture));
            }
            else if (!slot.IsSent || slot.Sent != value.Number)
            {
                (slot.IsSent, slot.Sent) = (true, value.Number);
                device.SetUniform(slot.Location, slot.Uniform.Kind, value.Number);
            }
        }
    }

    private PropertyBlock.Value Resolve(ShaderUniform uniform, PropertyBlock material, PropertyBlock? block)
    {
        if (block is not null && block.TryGetOwn(uniform.Property, out var value)
            || material.TryGetOwn(uniform.Property, out value)
            || system.Globals.TryGetOwn(uniform.Property, out value))
        {
            return value;
        }

        return new PropertyBlock.Value(uniform.Default, null);
    }

    private sealed class Slot(ShaderUniform uniform, int location, int unit)
    {
        public readonly ShaderUniform Uniform = uniform;
        public readonly int Location = location;

        /// <summary>Index of the texture unit that the uniform's texture is bound to. Unused for other types.</summary>
        public readonly int Unit = unit;
        public bool IsSent;
        public Vector4 Sent;
    }
}

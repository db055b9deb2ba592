/*
 * Compiles one shader program, then sends its uniforms and textures for each draw. The constructor
 * makes a slot for each uniform that the compiled program has, and gives texture slots their
 * units. Bind walks these slots, gets values through GetValue and compares them with the last ones
 * sent. The cached fields must therefore match what the device holds, and setting these uniforms
 * elsewhere would make them stale.
 */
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
    private readonly int worldToClipLocation;
    private (PropertyBlock? Material, int Version, int Globals) lastState;
    private bool hadPropertyBlock;
    private int lastViewVersion;

    public ShaderProgram(DrawingSystem system, ShaderCode code, IReadOnlyList<ShaderUniform> uniforms)
    {
        this.system = system;
        var device = system.Device;
        var programId = device.CreateProgram(code);
        resource = system.Content.CreateResource(DeviceResourceKind.Program, programId);
        worldToClipLocation = device.FindUniform(programId, "_WorldToClip");
        // SetUniform takes no program, so this one must be current before the texture units are
        // set below.
        device.SetProgram(programId);
        var unit = 0;
        foreach (var uniform in uniforms.Concat(StandardUniforms.All))
        {
            if (device.FindUniform(programId, uniform.Property.Name) is >= 0 and var location)
            {
                // Only textures advance the unit: a vector, a texture, a vector and a texture get
                // units 0, 0, 1 and 1.
                slots.Add(new Slot(uniform, location, unit));
                if (uniform.Kind == UniformKind.Texture)
                {
                    device.SetUniform(location, UniformKind.Int, new Vector4(unit++));
                }
            }
        }
    }

    public bool BelongsTo(DrawingSystem other) => resource.BelongsTo(other.Content);

    public void Bind(PropertyBlock material, PropertyBlock? propertyBlock, Texture? mainTexture, in Matrix4x4 viewProjection)
    {
        var device = system.Device;
        device.SetProgram(resource.Number);
        // A changed viewProjection only reaches this program if ViewVersion has changed too.
        if (lastViewVersion != system.ViewVersion)
        {
            lastViewVersion = system.ViewVersion;
            device.SetUniform(worldToClipLocation, viewProjection);
        }

        // Programs share the texture units, so textures must be bound again each time.
        var state = (material, material.Version, system.Globals.Version);
        // Values from a property block stay in the program after its draw. If draw 1 has a block
        // and draw 2 has the same material without one, the state is equal, but hadPropertyBlock
        // forces a lookup that restores the material's values. Draw 3 can then skip it.
        var isUnchanged = state == lastState && propertyBlock is null && !hadPropertyBlock;
        (lastState, hadPropertyBlock) = (state, propertyBlock is not null);
        foreach (var slot in slots)
        {
            var isTexture = slot.Uniform.Kind == UniformKind.Texture;
            if (isUnchanged && !isTexture)
            {
                continue;
            }

            var value = GetValue(slot.Uniform, material, propertyBlock);
            if (isTexture)
            {
                var isMainTexture = slot.Uniform.Property == PropertyIds.MainTexture;
                var texture = isMainTexture ? mainTexture ?? value.Texture : value.Texture;
                system.Content.SetTexture(slot.Unit, EngineObject.Exists(texture)
                    ? texture
                    : BuiltInTextures.Find(slot.Uniform.DefaultTexture));
            }
            else if (!slot.HasValue || slot.LastValue != value.Vector)
            {
                (slot.HasValue, slot.LastValue) = (true, value.Vector);
                device.SetUniform(slot.Location, slot.Uniform.Kind, value.Vector);
            }
        }
    }

    private PropertyBlock.Value GetValue(ShaderUniform uniform, PropertyBlock material, PropertyBlock? block)
    {
        if (block is not null && block.TryGetDirect(uniform.Property, out var value)
            || material.TryGetDirect(uniform.Property, out value)
            || system.Globals.TryGetDirect(uniform.Property, out value))
        {
            return value;
        }

        // A texture uniform gets null here, so that Bind falls back on its DefaultTexture.
        return new PropertyBlock.Value(uniform.Default, null);
    }

    private sealed class Slot(ShaderUniform uniform, int location, int unit)
    {
        public readonly ShaderUniform Uniform = uniform;
        public readonly int Location = location;

        /// <summary>Index of the texture unit that the uniform's texture is bound to. Unused for other types.</summary>
        public readonly int Unit = unit;
        /// <summary>
        /// False until the first value is sent, so that a first value of zero, which equals the
        /// initial LastValue, is not skipped.
        /// </summary>
        public bool HasValue;
        public Vector4 LastValue;
    }
}

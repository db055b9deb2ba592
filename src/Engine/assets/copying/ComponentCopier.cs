using System.Reflection.Emit;

namespace FleetEngine;

/// <summary>Creates and fills copies of one component class, through generated IL code.</summary>
internal sealed class ComponentCopier
{
    private readonly Type type;
    private readonly Action<Component, Component> copyMembers;

    public ComponentCopier(Type type)
    {
        this.type = type;
        var builder = new CopyMethodBuilder(typeof(void), typeof(Component), typeof(Component));
        foreach (var member in AuthoredMembers.GetMembers(type))
        {
            builder.CopyMember(
                member, static code => code.Emit(OpCodes.Ldarg_0), static code => code.Emit(OpCodes.Ldarg_1));
        }

        copyMembers = builder.CreateDelegate<Action<Component, Component>>();
    }

    public Component Create() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    /// <summary>Copies the values of all authored members. An exception thrown by a property setter is logged.</summary>
    public void CopyValues(Component original, Component copy)
    {
        try
        {
            copyMembers(original, copy);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, copy.ToString());
        }

        copy.Enabled = original.Enabled;
    }
}

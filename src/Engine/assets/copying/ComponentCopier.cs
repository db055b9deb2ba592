using System.Reflection.Emit;

namespace FleetEngine;

/// <summary>Creates and fills copies of one component class, through generated IL code.</summary>
internal sealed class ComponentCopier
{
    private readonly Type type;
    private readonly Action<Component, Component> fill;

    public ComponentCopier(Type type)
    {
        this.type = type;
        var code = new CopyCode(typeof(void), typeof(Component), typeof(Component));
        foreach (var member in AuthoredMembers.Marked(type))
        {
            code.CopyMember(
                member, static code => code.Emit(OpCodes.Ldarg_0), static code => code.Emit(OpCodes.Ldarg_1));
        }

        fill = code.Finish<Action<Component, Component>>();
    }

    public Component Create() => (Component)Activator.CreateInstance(type, nonPublic: true)!;

    /// <summary>Copies the values of all authored members. An exception thrown by a property setter is logged.</summary>
    public void Fill(Component original, Component copy)
    {
        try
        {
            fill(original, copy);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, copy.ToString());
        }

        copy.Enabled = original.Enabled;
    }
}

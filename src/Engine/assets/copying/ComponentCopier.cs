using System.Linq.Expressions;

namespace FleetEngine;

/// <summary>Makes and fills copies of one component class, in compiled code.</summary>
internal sealed class ComponentCopier
{
    private readonly Func<Component> create;
    private readonly Action<Component, Component> fill;

    public ComponentCopier(Type type)
    {
        create = Expression.Lambda<Func<Component>>(Expression.New(type)).Compile();

        var (from, to) = (Expression.Parameter(typeof(Component)), Expression.Parameter(typeof(Component)));
        var (original, copy) = (Expression.Variable(type), Expression.Variable(type));
        fill = Expression.Lambda<Action<Component, Component>>(
            Expression.Block(
                [original, copy],
                [
                    Expression.Assign(original, Expression.Convert(from, type)),
                    Expression.Assign(copy, Expression.Convert(to, type)),
                    .. AuthoredMembers.Marked(type).Select(member => ValueCopiers.CopyMember(original, copy, member)),
                ]),
            from, to).Compile();
    }

    public Component Create() => create();

    /// <summary>Gives the copy the values of all authored members. What a setter throws goes to the log.</summary>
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

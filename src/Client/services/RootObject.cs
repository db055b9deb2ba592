using FleetEngine;

namespace FleetClient;

/// <summary>The empty scene object under which a manager or an agent keeps what it creates.</summary>
internal static class RootObject
{
    public static SceneObject Create(string name, Transform? parent)
    {
        var root = new SceneObject(name);
        if (parent is not null)
        {
            root.Transform.SetParentAndReset(parent);
        }

        return root;
    }
}

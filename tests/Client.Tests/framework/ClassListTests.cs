using FleetEngine;
using Orv;

namespace FleetClient.Tests.Framework;

public sealed class ClassListTests
{
    /// <summary>Classes missing from the generated list would not be found at run time.</summary>
    [Fact]
    public void GeneratedClassListIsComplete()
    {
        var client = typeof(Game).Assembly;
        var all = client.GetTypes();
        foreach (var mark in (Type[])[typeof(BaseAttribute), typeof(NativePanelAttribute), typeof(PanelControllerAttribute)])
        {
            Check(mark, all.Where(type => type.IsDefined(mark, inherit: true)));
        }

        Check(typeof(EngineObject), all.Where(static type => type.IsSubclassOf(typeof(EngineObject))));

        void Check(Type common, IEnumerable<Type> found)
        {
            var listed = ClassListAttribute.Read(client, common).ToHashSet();
            Assert.InRange(listed.Count, 1, all.Length / 2);
            Assert.Empty(found.Except(listed));
        }
    }
}

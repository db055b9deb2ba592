using FleetEngine;

namespace FleetClient;

/// <summary>
/// Plays an effect for fleets that leave the inner map of a galaxy. Not used in dungeons, where fleets disappear at once.
/// </summary>
public sealed class DungeonPerformManager : MapRootManager<DungeonPerformManager>
{
    private readonly List<DungeonPerform> m_performList = [];

    /// <summary>Plays the effect on a copy of the fleet's object, at its current position.</summary>
    public void AddPerform(SceneObject? performGo)
    {
        if (m_isInit && EngineObject.Exists(performGo))
        {
            var transform = performGo.Transform;
            m_performList.Add(new DungeonPerform(
                SceneObject.Instantiate(performGo, transform.Position, transform.Rotation), m_rootTran));
        }
    }

    public override void Update()
    {
        for (var i = m_performList.Count - 1; i >= 0; i--)
        {
            if (m_performList[i].IsNeedDestroy)
            {
                m_performList[i].Destroy();
                m_performList.RemoveAt(i);
            }
            else
            {
                m_performList[i].Update(Clock.Delta);
            }
        }
    }

    public override void Destroy()
    {
        if (m_isInit)
        {
            m_performList.ForEach(static perform => perform.Destroy());
            m_performList.Clear();
            base.Destroy();
        }
    }
}

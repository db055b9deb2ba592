/*
 * Checks the exact text of the Lua table that describes an explanation tip, including the values
 * that the test leaves at their defaults, such as the width of 300.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ExplainTipsTests
{
    [Fact]
    public void ExplainTipsAreSentToScriptsAsALuaTable()
    {
        using var ui = new UiFixture();
        var tips = new SceneObject("tips").AddComponent<ExplainTips>();
        (tips.m_explainId, tips.m_explainTipsDirection) = (7, ExplainTipsDirection.Right);
        tips.Transform.Position = new Vector3(1f, 2f, 0f);
        // The position comes from the transform, and the direction is written as its number.
        Assert.Equal(
            "{m_id=7,m_width=300,m_dir=1,m_offset={0,0},m_position={1,2,0},m_isLongPress=True,}", tips.TableString());
    }
}

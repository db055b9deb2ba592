using System.Numerics;
using XPlay;

namespace FleetClient.Tests.Develop;

/// <summary>Helpers of the skill editors: comparisons, conversions, arrays and form fields.</summary>
public class ValueTests
{
    [Theory]
    [InlineData(0, CompareType.EqualOrLess, true)]
    [InlineData(0, CompareType.none, false)]
    [InlineData(1, CompareType.NotEqual, true)]
    [InlineData(-1, CompareType.Greater, false)]
    public void CheckResultAppliesTheComparisonType(int result, CompareType compare, bool expected) =>
        Assert.Equal(expected, CompareUtility.CheckResult(result, compare));

    [Fact]
    public void ComparisonsRejectUnknownTypesAndSupportAbsoluteValues()
    {
        var error = Assert.Throws<RuntimeException>(() => CompareUtility.CheckResult(0, (CompareType)7));
        Assert.Equal("[XPlay]不存在 7 这种比较方式", error.Message);
        Assert.True(CompareUtility.Length(-3f, 2f, CompareType.Greater, isAbs: true));
        Assert.False(CompareUtility.Length(-3f, 2f, CompareType.Greater, isAbs: false));
    }

    [Fact]
    public void FailedConversionReturnsTheDefault()
    {
        Assert.Equal(CompareType.Greater, "greater".ConvertTo(CompareType.none));
        Assert.Equal((2, 2), (1.5f.ConvertTo(0), 2.5f.ConvertTo(0)));
        Assert.Equal("", TypeUtility.ConvertAutoTo<string>(null));
        Assert.Equal(7, "many".ConvertTo(7));
        Assert.Equal(7, new object().ConvertTo(7));
        Assert.Equal("Dictionary<Int32,List<String>>", typeof(Dictionary<int, List<string>>).GetSimpleName());
    }

    [Fact]
    public void ArrayUtilityRemovesRangesAndItems()
    {
        int[]? numbers = [0, 1, 2, 3, 4];
        Assert.Equal([1, 2], ArrayUtility.Splite(ref numbers, 1, 2));
        Assert.Equal([0, 3, 4], numbers!);
        Assert.Equal(9, ArrayUtility.RemoveAt(ref numbers, 3, 9));
        Assert.Equal(3, ArrayUtility.RemoveAt(ref numbers, 1, 9));
        Assert.Equal([0, 4], numbers!);
        var error = Assert.Throws<Exception>(() => ArrayUtility.Splite(ref numbers, 1, 2));
        Assert.Equal("参数不在有效范围内>数组长度:2,起始下标:1,长度:2", error.Message);
    }

    [Theory]
    [InlineData("ignitionTimeRange", "最小时间 · 最大时间")]
    [InlineData("ignitionWaitTime", "等待时间")]
    [InlineData("snakeAngularSpeed", "蛇形角速度")]
    [InlineData("speed", "")]
    public void FormFieldsDescribeBulletData(string field, string meaning) =>
        Assert.Equal(meaning, FormField.CreateAllFields(new Orv.BulletData()).Single(one => one.Name == field).Description);

    [Fact]
    public void BothEndsOfARangeFieldCanBeEdited()
    {
        var shot = new Orv.BulletData();
        var range = FormField.CreateFields(shot, nameof(shot.ignitionTimeRange)).Single();
        Assert.Equal([null, null], range.Parts.Select(static (end, place) => end.Enter($"{place + 200}")));
        Assert.Equal((200, 201), (shot.ignitionTimeRange.x, shot.ignitionTimeRange.y));
    }

    [Fact]
    public void TogglesDisableDependentFields()
    {
        var record = new Switched();
        Assert.Equal(["a", "b"], EnableToggleAttribute.GetEnableDict(record).Keys);
        Assert.Equal(["a", "b", "none", "withUnknown"], Shown());
        record.b = true;
        Assert.Contains("withBoth", Shown());

        IEnumerable<string> Shown() => FormField.CreateAllFields(record).Where(static one => one.IsOn).Select(static one => one.Name);
    }

    /// <summary>Invalid input leaves the value unchanged.</summary>
    [Theory]
    [InlineData("speed", "50", null, "50")]
    [InlineData("speed", "0", "须在 1 到 100 之间", "10")]
    [InlineData("speed", "fast", "不是整数", "10")]
    [InlineData("speed", "-1", "超出范围", "10")]
    [InlineData("normalizedTime", "0.5", null, "0.5")]
    [InlineData("normalizedTime", "NaN", "超出范围", "0")]
    [InlineData("normalizedTime", "37,5", "不是数字", "0")]
    [InlineData("animName", "", null, "")]
    public void FormFieldsValidateTheirInput(string name, string text, string? mistake, string left)
    {
        var record = new Orv.XPlayPlayAnimationData();
        var field = FormField.CreateFields(record, name).Single();
        Assert.Equal(mistake, field.Enter(text));
        Assert.Equal(left, field.Text);
        Assert.Null(record.animName);
    }

    private sealed class Switched
    {
        [EnableToggle]
        public bool a = true;

        [EnableToggle]
        public bool b = false;

        [EnableToggle]
        public string? none = null;

        [EnableToggleItem("a", "b")]
        public Vector3 withBoth = default;

        [EnableToggleItem("a", "unknown")]
        public int withUnknown = 0;

        [System.ComponentModel.Browsable(false)]
        public int hidden = 0;
    }
}

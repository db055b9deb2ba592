/*
 * Checks the helpers behind the skill editors on plain values and data objects, without opening a
 * scene. The form field tests build fields over an object, write text into them and read back both
 * the field and the object; SetFromText returns null on success and a message otherwise.
 * RecordWithToggles supplies the toggle combinations for the test of dependent fields. Each test
 * creates its own data, so their order does not matter.
 */
using System.Numerics;
using XPlay;

namespace FleetClient.Tests.Develop;

/// <summary>Helpers of the skill editors: comparisons, conversions, arrays and form fields.</summary>
public class ValueTests
{
    /// <summary>
    /// The first argument is the sign that a comparer returns: 0 for equal, 1 for greater, -1 for
    /// less. With the type none even equal values give false.
    /// </summary>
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
        // 7 has no name in the enum and must throw, unlike none, which is a valid type that yields
        // false.
        var error = Assert.Throws<RuntimeException>(() => CompareUtility.CheckResult(0, (CompareType)7));
        Assert.Equal("[XPlay]不存在 7 这种比较方式", error.Message);
        // With isAbs, -3 counts as 3 and is greater than 2; without it, -3 is less than 2.
        Assert.True(CompareUtility.Length(-3f, 2f, CompareType.Greater, isAbs: true));
        Assert.False(CompareUtility.Length(-3f, 2f, CompareType.Greater, isAbs: false));
    }

    [Fact]
    public void FailedConversionReturnsTheDefault()
    {
        Assert.Equal(CompareType.Greater, "greater".ConvertTo(CompareType.none));
        // Halves round to the even neighbour: both 1.5 and 2.5 become 2, where truncation would
        // give 1 for the former.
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
        // Cuts 2 items from index 1 out of the array and returns them; the ref argument then
        // refers to the shortened array.
        Assert.Equal([1, 2], ArrayUtility.Splite(ref numbers, 1, 2));
        Assert.Equal([0, 3, 4], numbers!);
        // Index 3 is just past the end of the three remaining items, so the fallback 9 is returned
        // and nothing is removed.
        Assert.Equal(9, ArrayUtility.RemoveAt(ref numbers, 3, 9));
        Assert.Equal(3, ArrayUtility.RemoveAt(ref numbers, 1, 9));
        Assert.Equal([0, 4], numbers!);
        // Two items are left, and start 1 plus length 2 would reach 3, so the call throws instead
        // of cutting a shorter range.
        var error = Assert.Throws<Exception>(() => ArrayUtility.Splite(ref numbers, 1, 2));
        Assert.Equal("参数不在有效范围内>数组长度:2,起始下标:1,长度:2", error.Message);
    }

    /// <summary>
    /// The last row shows that a field without a description yields an empty text, not null.
    /// </summary>
    [Theory]
    [InlineData("ignitionTimeRange", "最小时间 · 最大时间")]
    [InlineData("ignitionWaitTime", "等待时间")]
    [InlineData("snakeAngularSpeed", "蛇形角速度")]
    [InlineData("speed", "")]
    public void FormFieldsDescribeBulletData(string fieldName, string expectedDescription) =>
        Assert.Equal(
            expectedDescription, FormField.CreateAllFields(new Orv.BulletData()).Single(
                formField => formField.Name == fieldName).Description);

    [Fact]
    public void BothEndsOfARangeFieldCanBeEdited()
    {
        var bulletData = new Orv.BulletData();
        var range = FormField.CreateFields(bulletData, nameof(bulletData.ignitionTimeRange)).Single();
        // The range is one field with two parts. Select is lazy, so the parts are written while
        // this assertion enumerates them, and the next line depends on that.
        Assert.Equal([null, null], range.Parts.Select(static (part, index) => part.SetFromText($"{index + 200}")));
        Assert.Equal((200, 201), (bulletData.ignitionTimeRange.x, bulletData.ignitionTimeRange.y));
    }

    [Fact]
    public void TogglesDisableDependentFields()
    {
        var record = new RecordWithToggles();
        Assert.Equal(["a", "b"], EnableToggleAttribute.GetEnableDict(record).Keys);
        // withBoth is off because b is false. withUnknown stays on because a is true and a toggle
        // name that does not exist is ignored. The hidden field is not listed at all.
        Assert.Equal(["a", "b", "none", "withUnknown"], GetEnabledFields());
        record.b = true;
        Assert.Contains("withBoth", GetEnabledFields());

        // Builds the fields anew at each call, so a changed toggle takes effect in the next
        // result.
        IEnumerable<string> GetEnabledFields() => FormField.CreateAllFields(record).Where(
            static formField => formField.IsOn).Select(static formField => formField.Name);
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
    public void FormFieldsValidateTheirInput(string fieldName, string input, string? error, string expectedText)
    {
        var animationData = new Orv.XPlayPlayAnimationData();
        var field = FormField.CreateFields(animationData, fieldName).Single();
        // The error depends on the stage that fails: for speed, "0" is a valid number outside the
        // 1 to 100 limit, while "-1" already gets the general range message. A decimal comma is
        // not accepted.
        Assert.Equal(error, field.SetFromText(input));
        Assert.Equal(expectedText, field.Text);
        // Holds for every row: entering an empty name must leave null in the data, although the
        // field shows an empty text.
        Assert.Null(animationData.animName);
    }

    private sealed class RecordWithToggles
    {
        [EnableToggle]
        public bool a = true;

        [EnableToggle]
        public bool b = false;

        /// <summary>
        /// Carries the toggle attribute but is not a bool, so it is no toggle and appears as an
        /// ordinary field.
        /// </summary>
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

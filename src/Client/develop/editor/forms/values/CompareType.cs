/*
 * Selects which test CompareUtility.CheckResult applies to a CompareTo result; none never matches.
 */
namespace XPlay;

/// <summary>Selectable comparison operator.</summary>
public enum CompareType : byte
{
    none = 0,
    Greater = 1,
    Less = 2,
    Equal = 3,
    EqualOrGreater = 4,
    EqualOrLess = 5,
    NotEqual = 6,
}

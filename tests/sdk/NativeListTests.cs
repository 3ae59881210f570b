/*
 * Holds the wrappers of native lists and maps to the behaviour expected of .NET collections: the
 * outcome of edits, the refusal of bad arguments, the lifetime of elements and the states of an
 * enumerator. Containers are disposed at the end of their test, and views lent by an indexer lose
 * their validity with the element they point to.
 */
using Vorna.Sdk;

namespace Vorna.Tests;

public sealed class NativeListTests : SdkTest
{
    [Fact]
    public void A_native_list_does_what_a_list_does()
    {
        using var list = new IntList(new[] { 1, 2, 3 });
        // From 1 2 3 the steps lead to 1 2 3 1 2 3, then 1 9 9 2 3 1 2 3, 2 9 9 1 3 1 2 3 and 2 9
        // 9 1 2 3. `SetRange` then writes a 2 over a 2, and the last two edits leave 7 9 9 2 3.
        list.AddRange(list);
        list.InsertRange(1, IntList.Repeat(9, 2));
        list.Reverse(0, 4);
        list.RemoveRange(4, 2);
        list.SetRange(4, list.GetRange(0, 1));
        list[0] = 7;
        Assert.True(list.Remove(1));
        Assert.Equal([7, 9, 9, 2, 3], list.ToArray());
        Assert.Equal(1, list.IndexOf(9));
        Assert.Equal(2, list.LastIndexOf(9));
        Assert.Equal(-1, list.IndexOf(1));
    }

    [Fact]
    public void What_lies_outside_a_list_is_refused_and_changes_nothing()
    {
        // A null name means that the exception names no parameter. Counts of `int.MaxValue` catch
        // bounds checks that add index and count, because 1 + `int.MaxValue` overflows to a
        // negative number.
        using var list = new StringList { "a", FiveLanguages };
        (Action Call, string? Name)[] refused =
        [
            (() => _ = list[2], "index"), (() => list[-1] = "x", "index"), (() => list.Insert(3, "x"), "index"),
            (() => list.RemoveAt(2), "index"), (() => list.RemoveRange(1, int.MaxValue), null), (() => list.GetRange(1, 2), null),
            (() => list.SetRange(1, list), "index"), (() => list.Add(null), "x"), (() => list.AddRange(null), "values"),
            (() => StringList.Repeat("x", int.MaxValue), "count"), (() => _ = new StringList(-1), "capacity"),
            (() => list.Capacity = 1, "Capacity"), (() => list.Capacity = -1, "Capacity"),
            (() => list.CopyTo(-1, [], 0, -1), "index"), (() => list.CopyTo(new string[2], 1), null),
            (() => list.CopyTo(1, new string[2], 1, int.MaxValue), null),
        ];
        // `ThrowsAny` also accepts derived types such as `ArgumentNullException`, which `Throws`
        // would reject.
        foreach (var (call, name) in refused)
            Assert.Equal(name, Assert.ThrowsAny<ArgumentException>(call).ParamName);
        Assert.Equal(["a", FiveLanguages], list.ToArray());
        Assert.Throws<InvalidCastException>(() => new StringList(new object[] { 1 }));
    }

    [Fact]
    public void The_indexer_lends_records_and_CopyTo_gives_them_away()
    {
        using var list = new ScoreList { new Score() };
        var (view, copies) = (list[0], new Score[1]);
        // Written through the view before copying, so the copy must show 4 even after `Clear` has
        // ended the view.
        view.setRank(4);
        list.CopyTo(copies);
        list.Clear();
        Assert.Equal(4, copies[0].getRank());
        Assert.Throws<ArgumentException>(() => view.setUserKey("gone"));
        ExpectStaleUses();
    }

    [Fact]
    public void An_enumerator_says_where_it_stands()
    {
        using var map = new StringStringMap { ["b"] = FiveLanguages, ["a"] = "1" };
        using var walk = map.GetEnumerator();
        string Complaint() => Assert.Throws<InvalidOperationException>(() => walk.Current).Message;

        Assert.Equal("Enumeration not started.", Complaint());
        // The map returns its keys sorted, not in order of insertion. `ToArray` doesn't move
        // `walk`, which still stands before the start.
        Assert.Equal([new("a", "1"), new KeyValuePair<string, string>("b", FiveLanguages)], map.ToArray());
        Assert.True(walk.MoveNext());
        Assert.True(walk.MoveNext());
        Assert.False(walk.MoveNext());
        Assert.False(walk.MoveNext());
        Assert.Equal("Enumeration finished.", Complaint());
        walk.Reset();
        walk.MoveNext();
        map.Add("c", "3");
        // After a change `MoveNext` returns false instead of throwing; reading `Current` tells
        // why. `Reset` does throw, yet still moves back to the start, as the last message shows.
        Assert.False(walk.MoveNext());
        Assert.Equal("Collection modified.", Complaint());
        Assert.Throws<InvalidOperationException>(walk.Reset);
        Assert.Equal("Enumeration not started.", Complaint());
    }
}

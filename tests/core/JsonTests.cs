using System.Text.RegularExpressions;

namespace Tests.Core;

public class JsonTests
{
    static JsonObject Read(string json) => Json.Deserialize(json);

    [Theory]
    [InlineData("5", 5L), InlineData("5.0", 5.0), InlineData("1e3", 0L), InlineData("99999999999999999999", 0L), InlineData("true", true)]
    [InlineData("\"a\\u00e9\\n\\\\\"", "aé\n\\"), InlineData("\uFEFF \"tab\there\"", "tab\there")]
    public void ValuesAreReadAsTheirKind(string json, object value) => Assert.Equal(value, Read(json).value);

    // The server may send one back that this client has cut.
    [Fact]
    public void HalfACharacterIsNoError() => Assert.Equal("\ud83d", (string?)Read("\"\\ud83d\""));

    [Theory]
    [InlineData(null), InlineData(""), InlineData("null"), InlineData("oops"), InlineData("{\"a\":1"), InlineData("{\"a\" 1}"), InlineData("[1"), InlineData("[nonsense]"), InlineData("\"cut"), InlineData("\"\\u12")]
    public void WhatIsNoValueReadsAsNothing(string? json) => Assert.Null(Read(json!));

    [Fact]
    public void EndlessNestingAndTextsAreRefused() => Assert.All([new string('[', 100_000), $"\"{new string('a', 2_000_000)}\""], endless => Assert.Null(Read(endless)));

    [Fact]
    public void ObjectsKeepTheFirstPlaceAndTheLastValueOfAKey()
    {
        var map = Read("""{"b":1,"a":null,"b":{"c":[true]}}""").dictionary;
        Assert.Equal(["b", "a"], map.Keys);
        Assert.True((bool)map["b"]["c"][0]);
        Assert.True(map.ContainsKey("a"));
        Assert.Equal((0, "x"), ((int)map.GetObject("a"), map.GetValue("a", "x")));
    }

    [Fact]
    public void NumbersConvertByTheirText()
    {
        Assert.Equal(42, (int)Read("\"42\""));
        Assert.Equal(3, (int)Read("3.0"));
        Assert.Equal(2147483648, (long)Read("\"2147483648\""));
        Assert.Equal(0.5f, (float)Read("\"0.5\""));
        Assert.Equal((0, 0.0), ((int)Read("\"\""), (double)Read("\"\"")));
        Assert.Throws<OverflowException>(() => (int)Read("2147483648"));
        foreach (var json in new[] { "2.5", "true", "{}", "\"a\"" }) Assert.Throws<FormatException>(() => (int)Read(json));
        Assert.Equal((0L, 0.0, false, null, null), ((long)(JsonObject)null!, (double)(JsonObject)null!, (bool)(JsonObject)null!, (string?)(JsonObject)null!, (JsonDictionary?)(JsonObject)null!));
    }

    [Theory]
    [InlineData("", false, false), InlineData(" TRUE ", true, true), InlineData("0", false, false), InlineData("-3", true, false), InlineData("2", true, false), InlineData("1", true, true), InlineData("yes", null, false)]
    public void FlagsAreReadStrictlyOrWithADefault(string text, bool? converted, bool withDefault)
    {
        var map = new JsonDictionary(new Dictionary<string, string> { ["flag"] = text });
        Assert.Equal(withDefault, map.GetValue("flag", true));
        if (converted == null) Assert.Equal("invalid cast: yes", Assert.Throws<InvalidCastException>(() => (bool)map["flag"]).Message);
        else Assert.Equal(converted, (bool)map["flag"]);
    }

    [Fact]
    public void AWrongKindAndAMissingKeyFail()
    {
        Assert.Equal("invalid cast: Tarnesk.JsonCollection", Assert.Throws<InvalidCastException>(() => Read("[1]")["a"]).Message);
        Assert.Equal("invalid cast: abc", Assert.Throws<InvalidCastException>(() => Read("\"abc\"")[0]).Message);
        Assert.Throws<KeyNotFoundException>(() => Read("{}")["a"]);
        Assert.Null(Read("{}").GetObject("a") ?? Read("[1]").GetObject("a") ?? Read("5").GetObject("a"));
    }

    // json["key"]?.… fails all the same.
    [Fact]
    public void WhoeverAllowsForAMissingKeyAsksForItSafely()
    {
        var game = Path.Combine(AppContext.BaseDirectory, "../../../../game");
        var unsafely = new Regex("""\["\w+"\]\)?( \?\?|\?[.\[]| is (not )?\{)""");
        Assert.Equal([], Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories).SelectMany(file => File.ReadLines(file).Where(line => unsafely.IsMatch(line)).Select(line => $"{Path.GetFileName(file)}: {line.Trim()}")));
    }

    [Fact]
    public void ValuesAreWrittenForTheServer()
    {
        var values = new Dictionary<string, object?>
        {
            ["é\""] = "日\t\u007f", ["list"] = new object?[] { 1, null, true, 0.5f, 0.1 + 0.2, 'x' }, ["wrapped"] = new JsonObject(7),
        };
        Assert.Equal("""{"\u00e9\"":"\u65e5\t\u007f","list":[1,null,true,0.5,0.30000000000000004,"x"],"wrapped":"7"}""", Json.Serialize(values));
    }

    [Fact]
    public void WrappingGoesAllTheWayDownAndNeverTwice()
    {
        var wrapped = new JsonObject(new List<object?> { new Dictionary<string, int> { ["a"] = 1 }, null });
        Assert.Equal(1, (int)wrapped[0]["a"]);
        Assert.Null(wrapped[1]);
        Assert.Same(wrapped, JsonObject.Create(wrapped));
    }

    [Fact]
    public void OnlyListsOfPairsBecomeADictionary()
    {
        Assert.Empty(Json.Collection2Dictionary(Read("[1,null]").collection));
        JsonCollection pairs = [new(KeyValuePair.Create<string, object>("a", 1))];
        Assert.Equal(1, (int)Json.Collection2Dictionary(pairs)["a"]);
    }
}

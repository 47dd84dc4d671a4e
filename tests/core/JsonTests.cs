using System.Text.RegularExpressions;

namespace Tests.Core;

public class JsonTests
{
    static JsonObject Read(string json) => Json.Deserialize(json);

    [Theory]
    [InlineData("5", 5L), InlineData("5.0", 5.0), InlineData("1e3", 0L), InlineData("99999999999999999999", 0L), InlineData("true", true)]
    [InlineData("\"a\\u00e9\\n\\\\\"", "aé\n\\"), InlineData("\uFEFF \"tab\there\"", "tab\there")]
    public void Values_are_read_as_their_kind(string json, object value) => Assert.Equal(value, Read(json).value);

    // The server may send one back that this client has cut.
    [Fact]
    public void Half_a_character_is_no_error() => Assert.Equal("\ud83d", (string?)Read("\"\\ud83d\""));

    [Theory]
    [InlineData(null), InlineData(""), InlineData("null"), InlineData("oops"), InlineData("{\"a\":1"), InlineData("{\"a\" 1}"), InlineData("[1"), InlineData("[nonsense]"), InlineData("\"cut"), InlineData("\"\\u12")]
    public void What_is_no_value_reads_as_nothing(string? json) => Assert.Null(Read(json!));

    [Fact]
    public void Endless_nesting_and_texts_are_refused() => Assert.All([new string('[', 100_000), $"\"{new string('a', 2_000_000)}\""], endless => Assert.Null(Read(endless)));

    [Fact]
    public void Objects_keep_the_first_place_and_the_last_value_of_a_key()
    {
        var map = Read("""{"b":1,"a":null,"b":{"c":[true]}}""").dictionary;
        Assert.Equal(["b", "a"], map.Keys);
        Assert.True((bool)map["b"]["c"][0]);
        Assert.True(map.ContainsKey("a"));
        Assert.Equal((0, "x"), ((int)map.GetObject("a"), map.GetValue("a", "x")));
    }

    [Fact]
    public void Numbers_convert_by_their_text()
    {
        Assert.Equal(42, (int)Read("\"42\""));
        Assert.Equal(3, (int)Read("3.0"));
        Assert.Equal(2147483648, (long)Read("\"2147483648\""));
        Assert.Equal(0.5f, (float)Read("\"0.5\""));
        Assert.Throws<OverflowException>(() => (int)Read("2147483648"));
        foreach (var json in new[] { "2.5", "true", "{}", "\"a\"" }) Assert.Throws<FormatException>(() => (int)Read(json));
        Assert.Equal((0L, 0.0, false, null, null), ((long)(JsonObject)null!, (double)(JsonObject)null!, (bool)(JsonObject)null!, (string?)(JsonObject)null!, (JsonDictionary?)(JsonObject)null!));
    }

    [Theory]
    [InlineData("", false, false), InlineData(" TRUE ", true, true), InlineData("0", false, false), InlineData("-3", true, false), InlineData("2", true, false), InlineData("1", true, true), InlineData("yes", null, false)]
    public void Flags_are_read_strictly_or_with_a_default(string text, bool? converted, bool withDefault)
    {
        var map = new JsonDictionary(new Dictionary<string, string> { ["flag"] = text });
        Assert.Equal(withDefault, map.GetValue("flag", true));
        if (converted == null) Assert.Equal("invalid cast: yes", Assert.Throws<InvalidCastException>(() => (bool)map["flag"]).Message);
        else Assert.Equal(converted, (bool)map["flag"]);
    }

    [Fact]
    public void A_wrong_kind_and_a_missing_key_fail()
    {
        Assert.Equal("invalid cast: Tarnesk.JsonCollection", Assert.Throws<InvalidCastException>(() => Read("[1]")["a"]).Message);
        Assert.Equal("invalid cast: abc", Assert.Throws<InvalidCastException>(() => Read("\"abc\"")[0]).Message);
        Assert.Throws<KeyNotFoundException>(() => Read("{}")["a"]);
        Assert.Null(Read("{}").GetObject("a") ?? Read("[1]").GetObject("a") ?? Read("5").GetObject("a"));
    }

    // json["key"]?.… fails all the same.
    [Fact]
    public void Whoever_allows_for_a_missing_key_asks_for_it_safely()
    {
        var game = Path.Combine(AppContext.BaseDirectory, "../../../../game");
        var unsafely = new Regex("""\["\w+"\]\)?( \?\?|\?[.\[]| is (not )?\{)""");
        Assert.Equal([], Directory.EnumerateFiles(game, "*.cs", SearchOption.AllDirectories).SelectMany(file => File.ReadLines(file).Where(line => unsafely.IsMatch(line)).Select(line => $"{Path.GetFileName(file)}: {line.Trim()}")));
    }

    [Fact]
    public void Values_are_written_for_the_server()
    {
        var values = new Dictionary<string, object?>
        {
            ["é\""] = "日\t\u007f", ["list"] = new object?[] { 1, null, true, 0.5f, 0.1 + 0.2, 'x' }, ["wrapped"] = new JsonObject(7),
        };
        Assert.Equal("""{"\u00e9\"":"\u65e5\t\u007f","list":[1,null,true,0.5,0.30000000000000004,"x"],"wrapped":"7"}""", Json.Serialize(values));
    }

    [Fact]
    public void Wrapping_goes_all_the_way_down_and_never_twice()
    {
        var wrapped = new JsonObject(new List<object?> { new Dictionary<string, int> { ["a"] = 1 }, null });
        Assert.Equal(1, (int)wrapped[0]["a"]);
        Assert.Null(wrapped[1]);
        Assert.Same(wrapped, JsonObject.Create(wrapped));
    }

    [Fact]
    public void Only_lists_of_pairs_become_a_dictionary()
    {
        Assert.Empty(Json.Collection2Dictionary(Read("[1,null]").collection));
        JsonCollection pairs = [new(KeyValuePair.Create<string, object>("a", 1))];
        Assert.Equal(1, (int)Json.Collection2Dictionary(pairs)["a"]);
    }
}

using Tarnesk.Models;

namespace Tests.Models;

public class PrizeTests
{
    [Theory]
    [InlineData("""{"quantity":999}""", "999")]
    [InlineData("""{"quantity":1000}""", "999＋")]
    [InlineData("""{"quantity":5,"prize_type":1,"item_icon_id":60020001}""", "")]
    [InlineData("""{"quantity":5,"prize_type":1,"item_id":60020001}""", "5")]
    public void QuantitiesAreCapped(string json, string text) => Assert.Equal(text, new EventPointPrize(Raw.Object(json)).GetQuantityString());

    [Theory]
    [InlineData(99999999, "99999999", "99999999")]
    [InlineData(100000000, "99999999+", "100000000")]
    [InlineData(1000000000, "99999999+", "99999999+")]
    public void PointsAreCappedDifferently(long now, string ladder, string box)
    {
        var json = $$"""{"now_quantity":{{now}}}""";
        Assert.Equal((ladder, box), (new EventPointPrize(Raw.Object(json)).GetNowQuantityString(), new EventBoxGachaPrize(Raw.Object(json)).GetNowQuantityString()));
    }

    [Theory]
    [InlineData(999999999, "999999999")]
    [InlineData(1000000000, "99999999+")]
    [InlineData(-1, "0")]
    public void MissingPointsAreTold(long total, string text) =>
        Assert.Equal(text, new EventPointPrize(Raw.Object($$$"""{"next_prize":{"total_point":{{{total}}}}}""")).GetNextQuantityString());

    [Fact]
    public void SeveralAreNamedWithTheirNumber()
    {
        var prize = new EventPointPrize(Raw.Object("""{"prize_type":3,"card_name":"x","quantity":2}"""));
        Assert.Equal(("x", "xx2", 0), (prize.GetName(), prize.GetCompleteName(), prize.GetNextQuantity()));
    }

    [Fact]
    public void ResourcesComeWithThreePrices()
    {
        var article = new Shop(Raw.Object("""{"price_value":1,"quantities":[10]}"""));
        article.AddType(Raw.Object("""{"price_value":2,"quantities":[20]}"""));
        Assert.Equal([(1, 10), (2, 20)], article.prices.Select(price => (price.priceValue, price.quantity)));
    }

    [Fact]
    public void RecipesAreFiledByPart()
    {
        var smithy = new FacilitySmithy(new FacilityBuilding(Raw.Object("""{"building_id":"smithy"}""")));
        smithy.setRecipes(Raw.Array("""[{"part":0},{"part":2},{"part":5},{"part":0}]"""));
        Assert.Equal("smithy", smithy.buildingId);
        Assert.Equal([0, 1], smithy.weaponRecipes.Select(recipe => recipe.index));
        Assert.Equal((0, 1), (smithy.protectorRecipes.Count, smithy.accessoryRecipes.Count));
    }

    [Fact]
    public void CouplingsAreOrdered()
    {
        var pairs = new CouplingCards();
        pairs.CreateCouplingCards(Raw.Array("""[{"card_id":1,"coupling_card_id":2},{"card_id":1,"coupling_card_id":3}]"""));
        Assert.Equal([2, 3], pairs.GetCouplingCardIds(1));
        Assert.Equal((true, false), (pairs.CheckCouplingCards(1, 3), pairs.CheckCouplingCards(3, 1)));
    }
}

namespace Tamberlow.Data;

/// <summary>What recruits eat, for the page that offers them and for the server that hires them.</summary>
public static class RecruitPrices
{
    /// <summary>Teaches the army to eat less.</summary>
    public const int FoodResearch = 12;

    /// <summary>What single precision leaves behind costs nothing.</summary>
    const float Dust = 0.001f;

    /// <summary>0 without barracks.</summary>
    public static float GetSoldiersPerFood(int barracks, int research)
    {
        var food = Tables.GetConsumeFood(barracks) * (1 - (Tables.GetResearchData(FoodResearch)?.DefaultFoodConsume ?? 0) * Math.Max(research, 0));
        return food > 0 ? 100 / food : 0;
    }

    /// <summary>Food is paid whole.</summary>
    public static int GetFood(float soldiers, float perFood) => (int)MathF.Ceiling(soldiers / perFood - Dust);
}

/** Loaded by `navigation/areas.ts`. Each screen's module runs when the screen first opens. */
export const screens = {
  // The `require` sits inside the function, so reading this table runs no screen module. Its path
  // has to stay a literal string, or the bundler can't find the module.
  AuctionCompleteScreen: () => require('./AuctionCompleteScreen').AuctionCompleteScreen,
  AuctionDetailScreen: () => require('./AuctionDetailScreen').AuctionDetailScreen,
  BuyerBidsScreen: () => require('./own/BuyerBidsScreen').BuyerBidsScreen,
  DealerBuyBidScreen: () => require('./DealerBuyBidScreen').DealerBuyBidScreen,
  LiveScreen: () => require('./LiveScreen').LiveScreen,
  PurchaseFlowScreen: () => require('./PurchaseFlowScreen').PurchaseFlowScreen,
  SellerAuctionsScreen: () => require('./own/SellerAuctionsScreen').SellerAuctionsScreen,
};

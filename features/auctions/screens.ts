/** The screens that the navigators open. They come in one file, and each is read when it is first opened. */
export const screens = {
  AuctionCompleteScreen: () => require('./AuctionCompleteScreen').AuctionCompleteScreen,
  AuctionDetailScreen: () => require('./AuctionDetailScreen').AuctionDetailScreen,
  BuyerBidsScreen: () => require('./own/BuyerBidsScreen').BuyerBidsScreen,
  DealerBuyBidScreen: () => require('./DealerBuyBidScreen').DealerBuyBidScreen,
  LiveScreen: () => require('./LiveScreen').LiveScreen,
  PurchaseFlowScreen: () => require('./PurchaseFlowScreen').PurchaseFlowScreen,
  SellerAuctionsScreen: () => require('./own/SellerAuctionsScreen').SellerAuctionsScreen,
};
